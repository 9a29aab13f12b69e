using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A recycling list over items of one type.</summary>
public class BaseController<T> : RecyclingList<T>
{
    /// <summary>Its root carries a <see cref="BaseCell{T}"/>.</summary>
    public Template cellObject;

    protected override Template GetTemplate(int index) => cellObject;

    private protected override void UpdateContent(RecyclingCell cell, int index) => ((BaseCell<T>)cell).UpdateContent(CellData[index]);
}
