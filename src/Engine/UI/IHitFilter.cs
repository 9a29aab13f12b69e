using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A component that decides where its object and its descendants can be hit.</summary>
public interface IHitFilter
{
    bool IsHit(Vector2 screenPoint);
}
