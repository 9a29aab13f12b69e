namespace MonsterFive.Engine;

/// <summary>Keeps groups and fitted objects in order: once a frame whatever was marked, or at once when asked.</summary>
public static class Layout
{
    /// <summary>The most passes in a frame. Layouts that still change each other then wait for the next one.</summary>
    private const int MaxRounds = 5;

    private static readonly List<UIObject> Marked = [];
    private static readonly List<UIObject> Round = [];
    private static UIObject? _current;

    /// <summary>The object's size or place has changed. The layout above it is rebuilt before the frame is drawn.</summary>
    public static void Mark(UIObject item)
    {
        var root = item;
        while (root.Parent is UIObject { HasLayoutGroup: true } parent)
            root = parent;
        if (root == _current || root.IsLayoutMarked || !root.ActiveInHierarchy || root.LayoutControllers.Length == 0)
            return;
        root.IsLayoutMarked = true;
        Marked.Add(root);
    }

    /// <summary>Arranges the object and all below it before this returns.</summary>
    public static void RebuildNow(UIObject item)
    {
        var former = _current;
        _current = item;
        try
        {
            foreach (var axis in (ReadOnlySpan<Axis>)[Axis.Horizontal, Axis.Vertical])
            {
                Measure(item, axis);
                Place(item, axis);
            }
        }
        finally
        {
            _current = former;
        }
    }

    /// <summary>What an object would like to have along an axis; below 0 if it has no opinion.</summary>
    public static (float Minimum, float Preferred) GetPreferred(UIObject item, Axis axis)
    {
        var minimum = -1f;
        var preferred = -1f;
        LayoutElement? stated = null;
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is not ILayoutElement element || !item.Components[i].Enabled)
                continue;
            if (element is LayoutElement own)
            {
                stated = own;
                continue;
            }
            minimum = Math.Max(minimum, element.MinimumSize[(int)axis]);
            preferred = Math.Max(preferred, element.PreferredSize[(int)axis]);
        }
        if (stated?.MinimumSize[(int)axis] >= 0)
            minimum = stated.MinimumSize[(int)axis];
        if (stated?.PreferredSize[(int)axis] >= 0)
            preferred = stated.PreferredSize[(int)axis];
        return (minimum, Math.Max(minimum, preferred));
    }

    internal static void Step()
    {
        for (var round = 0; round < MaxRounds && Marked.Count > 0; round++)
        {
            Round.AddRange(Marked);
            Marked.Clear();
            foreach (var item in Round)
            {
                item.IsLayoutMarked = false;
                if (item.ActiveInHierarchy)
                    Guarded.Run(RebuildNow, item, item);
            }
            Round.Clear();
        }
    }

    private static void Measure(UIObject item, Axis axis)
    {
        if (item.LayoutControllers.Length == 0)
            return;
        for (var i = 0; i < item.Children.Count; i++)
        {
            if (item.Children[i] is UIObject { Active: true } child)
                Measure(child, axis);
        }
        foreach (var controller in item.LayoutControllers)
        {
            if (((Component)controller).Enabled)
                controller.Measure(axis);
        }
    }

    private static void Place(UIObject item, Axis axis)
    {
        if (item.LayoutControllers.Length == 0)
            return;
        foreach (var controller in item.LayoutControllers)
        {
            if (((Component)controller).Enabled)
                controller.Place(axis);
        }
        for (var i = 0; i < item.Children.Count; i++)
        {
            if (item.Children[i] is UIObject { Active: true } child)
                Place(child, axis);
        }
    }
}
