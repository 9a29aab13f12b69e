using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps a shadow at the height it started at, however its monster jumps.</summary>
public class MonsterShadowFX : Component
{
    private float _initialY;

    protected override void OnStart() => _initialY = Object.Position.Y;

    protected override void OnLateStep() => Object.Position = Object.Position with { Y = _initialY };
}
