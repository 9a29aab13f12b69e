namespace MonsterFive;

/// <summary>What becomes of a player's fame when a season ends.</summary>
public class SeasonEndDef
{
    public int minFame;
    public int convertedFame;
    public int rewardChestID;
}
