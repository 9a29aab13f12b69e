using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Fades the sprites below its object where the arena ends.</summary>
public sealed class EdgeFade : Component
{
    private List<SpriteRenderer> _sprites = [];

    protected override void OnStart() => _sprites = Object.GetAllInChildren<SpriteRenderer>(includeInactive: true);

    protected override void OnLateStep()
    {
        var color = Color.White.WithAlpha(Arena.GetPresence(Object.Position));
        foreach (var sprite in _sprites)
            sprite.Color = color;
    }
}
