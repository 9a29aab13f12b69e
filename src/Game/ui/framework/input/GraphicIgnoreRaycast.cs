using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes its object and all below it transparent to the pointer.</summary>
public sealed class GraphicIgnoreRaycast : UIComponent, IHitFilter
{
    public bool IsHit(Vector2 screenPoint) => false;
}
