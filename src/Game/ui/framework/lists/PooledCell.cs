using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of the cells of a <see cref="PooledGridLayoutScript{T}"/>.</summary>
public class PooledCell : UIComponent
{
    public UIObject Rect => Object;
}
