using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The components that every traversal of the interface needs, cached.</summary>
public partial class UIObject
{
    private Vector2 _borderMin;
    private Vector2 _borderMax;

    /// <summary>Whether it is active and all canvases at and above it are enabled. Faders and masks do not count.</summary>
    public bool IsShown
    {
        get
        {
            for (var place = this; place != null; place = place.Parent as UIObject)
            {
                if (place.Canvas is { Enabled: false })
                    return false;
            }
            return ActiveInHierarchy;
        }
    }

    internal Canvas? Canvas { get; private set; }

    internal GroupFader? Fader { get; private set; }

    internal Mask? Mask { get; private set; }

    internal ShineEffect? Shine { get; private set; }

    internal Graphic[] Graphics { get; private set; } = [];

    internal IHitFilter[] HitFilters { get; private set; } = [];

    internal ILayoutController[] LayoutControllers { get; private set; } = [];

    internal bool HasLayoutGroup
    {
        get
        {
            foreach (var controller in LayoutControllers)
            {
                if (controller is LayoutGroup { Enabled: true })
                    return true;
            }
            return false;
        }
    }

    internal bool IsLayoutMarked { get; set; }

    /// <summary>The frame that its graphic draws around its children: widths at the left and bottom, and at the right and top.</summary>
    internal void SetBorder(Vector2 min, Vector2 max)
    {
        if ((min, max) == (_borderMin, _borderMax))
            return;
        _borderMin = min;
        _borderMax = max;
        SettleChildren();
    }

    protected override void OnComponentsChanged()
    {
        Canvas = Get<Canvas>();
        Fader = Get<GroupFader>();
        Mask = Get<Mask>();
        Shine = Get<ShineEffect>();
        Graphics = [.. Components.OfType<Graphic>()];
        HitFilters = [.. Components.OfType<IHitFilter>()];
        // Groups first: what fits itself to its children comes after they were measured.
        LayoutControllers = [.. Components.OfType<LayoutGroup>(), .. Components.OfType<ContentFitter>()];
        if (Get<Box>() is { } box)
            box.SetBorder();
        else
            SetBorder(Vector2.Zero, Vector2.Zero);
    }

    protected override void OnChildrenChanged()
    {
        if (HasLayoutGroup)
            Layout.Mark(this);
    }
}
