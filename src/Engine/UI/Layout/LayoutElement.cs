using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Says how large its object is to be in a layout, whatever the object shows.</summary>
public class LayoutElement : UIComponent, ILayoutElement
{
    private Vector2 _minimum = new(-1);
    private Vector2 _preferred = new(-1);

    public float MinimumWidth { get => _minimum.X; set => ChangeLayout(ref _minimum, _minimum with { X = value }); }

    public float MinimumHeight { get => _minimum.Y; set => ChangeLayout(ref _minimum, _minimum with { Y = value }); }

    public float PreferredWidth { get => _preferred.X; set => ChangeLayout(ref _preferred, _preferred with { X = value }); }

    public float PreferredHeight { get => _preferred.Y; set => ChangeLayout(ref _preferred, _preferred with { Y = value }); }

    /// <summary>The layout group above ignores the object.</summary>
    public bool IsIgnored { get; set => ChangeLayout(ref field, value); }

    public Vector2 MinimumSize => _minimum;

    public Vector2 PreferredSize => _preferred;

    protected override void OnEnable() => MarkLayout();

    protected override void OnDisable() => MarkLayout();
}
