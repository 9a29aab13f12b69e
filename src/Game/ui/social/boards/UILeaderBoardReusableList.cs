using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A ranking's rows: <see cref="LeaderboardEntry"/>s, headed by the <see cref="RankDef"/> of their arena.</summary>
public sealed class UILeaderBoardReusableList : UIReusableList
{
    public Template arenaBaseCell;
    public Template playerBaseCell;

    protected override Template GetTemplate(int index) => CellData[index] is RankDef ? arenaBaseCell : playerBaseCell;
}
