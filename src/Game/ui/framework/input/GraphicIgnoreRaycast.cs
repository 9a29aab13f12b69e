using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets the pointer go through its object and all below it.</summary>
public sealed class GraphicIgnoreRaycast : UIComponent, IHitFilter
{
    public bool IsHit(Vector2 screenPoint) => false;
}
