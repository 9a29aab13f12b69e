using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A recycling list over items of one type.</summary>
public class BaseController<T> : RecyclingList
{
    /// <summary>Its root carries a <see cref="BaseCell{T}"/>.</summary>
    public Template cellObject;

    /// <summary>Setting it starts the list over. After changing it in place, call <see cref="RecyclingList.ReloadData"/>.</summary>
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

    protected override Template GetTemplate(int index) => cellObject;

    private protected override void UpdateContent(RecyclingCell cell, int index) => ((BaseCell<T>)cell).UpdateContent(CellData[index]);
}
