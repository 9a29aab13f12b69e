namespace MonsterFive;

/// <summary>A recycling list with one item a row.</summary>
public abstract class RecyclingList<T> : RecyclingList
{
    /// <summary>Setting it rebuilds the list. After changing it in place, call <see cref="RecyclingList.ReloadData"/>.</summary>
    public List<T> CellData
    {
        get;
        set
        {
            field = value;
            ReloadData(isReset: true);
        }
    } = [];

    protected override int RowCount => CellData.Count;
}
