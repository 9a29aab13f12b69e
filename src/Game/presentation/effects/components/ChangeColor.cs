using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Colours a sprite while its object shows. Of several on one sprite, the newest counts.</summary>
public class ChangeColor : Component
{
    /// <summary>Those that colour a sprite now, oldest first.</summary>
    private static readonly List<ChangeColor> Active = [];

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
        _originalColor = Active.Find(other => other.r == r)?._originalColor ?? r.Color;
        r.Color = color;
        Active.Add(this);
    }

    protected override void OnDisable()
    {
        Active.Remove(this);
        r?.Color = Active.FindLast(other => other.r == r)?.color ?? _originalColor;
    }
}
