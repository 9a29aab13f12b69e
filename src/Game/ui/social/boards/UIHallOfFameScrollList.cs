namespace MonsterFive;

/// <summary>The past seasons, one a row.</summary>
public sealed class UIHallOfFameScrollList : BaseController<HallOfFameEntry>
{
    public void SetData(List<HallOfFameEntry> entries) => CellData = entries;
}
