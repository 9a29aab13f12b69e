using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps a shadow on the floor of its monster's slot, however the monster jumps.</summary>
public class MonsterShadowFX : Component
{
    protected override void OnLateStep()
    {
        var view = Object.Parent;
        Object.Position = Object.Position with { Y = view?.Parent?.Position.Y ?? 0 };
    }
}
