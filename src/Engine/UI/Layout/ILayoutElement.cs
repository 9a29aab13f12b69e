using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A component that knows how large its object would like to be. Below 0: no opinion.</summary>
public interface ILayoutElement
{
    Vector2 MinimumSize { get; }

    /// <summary>The height counts for the width that the object has when it is asked.</summary>
    Vector2 PreferredSize { get; }
}
