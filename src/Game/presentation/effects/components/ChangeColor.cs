using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Colours a sprite while its object shows.</summary>
public class ChangeColor : Component
{
    /// <summary>None: the sprite of the monster under whose view the object hangs.</summary>
    public SpriteRenderer? r;
    public Color color;

    private Color _originalColor;

    protected override void OnEnable()
    {
        // The pooled object outlives the view of its first monster.
        if (r.IsNullOrDestroyed())
            r = Object.Parent?.Find("Sprite")?.Get<SpriteRenderer>();
        if (r == null)
            return;
        _originalColor = r.Color;
        r.Color = color;
    }

    protected override void OnDisable() => r?.Color = _originalColor;
}
