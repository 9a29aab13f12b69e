namespace MonsterFive;

public class SeasonEndRewardMessage
{
    public string ItemInstanceID;
    public int PreviousFame;

    /// <summary>Fame after the season's end, spelled as the back end sends it.</summary>
    public int CovertedFame;
    public int PositionInRank;
}
