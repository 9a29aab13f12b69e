using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A recycling list over any objects. Override <see cref="GetTemplate"/> for rows of several kinds.</summary>
public class UIReusableList : RecyclingList
{
    /// <summary>Its root carries a <see cref="BaseCell"/>.</summary>
    public Template cellTemplate;

    /// <summary>Setting it starts the list over. After changing it in place, call <see cref="RecyclingList.ReloadData"/>.</summary>
    public List<object> CellData
    {
        get;
        set
        {
            field = value;
            ReloadData(isReset: true);
        }
    } = [];

    protected override int RowCount => CellData.Count;

    protected override Template GetTemplate(int index) => cellTemplate;

    private protected override void UpdateContent(RecyclingCell cell, int index) => ((BaseCell)cell).UpdateContent(CellData[index]);
}
