using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A recycling list over any objects. Override <see cref="GetTemplate"/> for rows of several kinds.</summary>
public class UIReusableList : RecyclingList<object>
{
    /// <summary>Its root carries a <see cref="BaseCell"/>.</summary>
    public Template cellTemplate;

    protected override Template GetTemplate(int index) => cellTemplate;

    private protected override void UpdateContent(RecyclingCell cell, int index) => ((BaseCell)cell).UpdateContent(CellData[index]);
}
