using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps the shadow of something that flies on the floor.</summary>
public class OrbShadowFX : Component
{
    protected override void OnLateStep() => Object.Position = Object.Position with { Y = 0 };
}
