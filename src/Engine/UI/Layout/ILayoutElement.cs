using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A component that gives its object's minimum and preferred size. Below 0: no opinion.</summary>
public interface ILayoutElement
{
    Vector2 MinimumSize { get; }

    /// <summary>The height counts for the width that the object has when it is asked.</summary>
    Vector2 PreferredSize { get; }
}
