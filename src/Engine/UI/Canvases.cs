/*
 * Draws the interface as a stack of layers, which are the canvases that count by themselves.
 * GetLayers collects the shown ones and sorts them by order, then by place in the tree. Draw walks
 * down from each, multiplying the alpha of the faders on its way, and leaves out what belongs to
 * another layer or lies under a disabled canvas, so that nothing is drawn twice.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Draws the interface, canvas by canvas.</summary>
public static class Canvases
{
    /// <summary>
    /// One list, refilled by each GetLayers call. Nothing that is drawn may ask for the layers, or
    /// for IsWorldHidden, because Draw is still enumerating this list and would throw at its next
    /// step.
    /// </summary>
    private static readonly List<Canvas> Layers = [];

    internal static bool IsWorldHidden => GetLayers().Exists(static canvas => canvas.HidesWorld);

    /// <summary>Adds all visible graphics to the list, the lowest first.</summary>
    public static void Draw(DrawList list)
    {
        // A layer may sit deep in a tree, and the walk starts at the layer itself, so the faders
        // of its parents have to be counted beforehand.
        foreach (var canvas in GetLayers())
            Draw(list, canvas.Object, canvas, GetAlphaAbove(canvas.Object));
    }

    /// <summary>The canvases that are drawn and hit by themselves, the lowest first. Valid until the next call.</summary>
    internal static List<Canvas> GetLayers()
    {
        Layers.Clear();
        foreach (var component in TypeRegistry.Of(typeof(Canvas)))
        {
            var canvas = (Canvas)component;
            if (!canvas.IsLayer || !canvas.Object.IsShown)
                continue;
            var place = Layers.Count;
            // Moves down past each layer that belongs above the new one. With orders 0 and 5 in
            // the list, a canvas of order 3 passes the 5, stops at the 0 and goes in between.
            while (place > 0 && IsAbove(Layers[place - 1], canvas))
                place--;
            Layers.Insert(place, canvas);
        }
        return Layers;
    }

    /// <summary>Whether another canvas, further down, draws or hides the object.</summary>
    internal static bool IsElsewhere(UIObject item, Canvas drawn) =>
        item.Canvas is { } own && own != drawn && (!own.Enabled || own.IsLayer);

    private static void Draw(DrawList list, SceneObject item, Canvas canvas, float alpha)
    {
        if (!item.Active)
            return;
        // A plain scene object has no fader, mask or canvas of its own to heed, but there may be
        // interface objects below it, so the walk goes on with the same alpha.
        if (item is not UIObject place)
        {
            DrawComponents(list, item, alpha);
            DrawChildren(list, item, canvas, alpha);
            return;
        }
        if (IsElsewhere(place, canvas))
            return;
        // Faders multiply: 0.5 inside 0.5 leaves 0.25. At zero the whole branch is skipped.
        if (place.Fader is { Enabled: true } fader)
            alpha *= fader.Alpha;
        if (alpha <= 0)
            return;
        var hasDrawn = DrawComponents(list, item, alpha);
        if (hasDrawn && place.Shine is { Enabled: true } shine)
            shine.Draw(list, alpha);
        if (item.Children.Count == 0)
            return;
        // The clip begins after the object's own components and shine, so it cuts the children
        // only. Each push needs its pop, or the clip would stay on for whatever is drawn next.
        var mask = place.Mask is { Enabled: true } found ? found : null;
        if (mask != null)
            list.PushClip(GetScreenRect(place), mask.DrawnRadius * item.WorldScale.X);
        DrawChildren(list, item, canvas, alpha);
        if (mask != null)
            list.PopClip();
    }

    private static void DrawChildren(DrawList list, SceneObject item, Canvas canvas, float alpha)
    {
        for (var i = 0; i < item.Children.Count; i++)
            Draw(list, item.Children[i], canvas, alpha);
    }

    private static bool DrawComponents(DrawList list, SceneObject item, float alpha)
    {
        var hasDrawn = false;
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is not ICanvasDrawn drawn || !item.Components[i].IsActiveAndEnabled)
                continue;
            // Caught for each component, so that a failing one costs neither its neighbours their
            // turn nor the callers their PopClip. It does not count as drawn, so on its own it
            // gets no shine.
            try
            {
                drawn.Draw(list, alpha);
                hasDrawn = true;
            }
            catch (Exception exception)
            {
                Log.Exception(exception, drawn);
            }
        }
        return hasDrawn;
    }

    /// <summary>
    /// The corners are sorted again on the screen, where a flipped axis can swap them.
    /// </summary>
    private static Rect GetScreenRect(UIObject item)
    {
        var inner = item.InnerRect;
        var one = item.ToScreenPoint(inner.Min);
        var other = item.ToScreenPoint(inner.Max);
        return Rect.FromCorners(Vector2.Min(one, other), Vector2.Max(one, other));
    }

    /// <summary>
    /// Starts at the parent, since Draw applies the object's own fader, and ends at the first
    /// parent that is no UIObject.
    /// </summary>
    private static float GetAlphaAbove(UIObject item)
    {
        var alpha = 1f;
        for (var above = item.Parent as UIObject; above != null; above = above.Parent as UIObject)
        {
            if (above.Fader is { Enabled: true } fader)
                alpha *= fader.Alpha;
        }
        return alpha;
    }

    /// <summary>
    /// No order counts as 0, so a root without one ties with a canvas of order 0, and their places
    /// in the tree decide.
    /// </summary>
    private static bool IsAbove(Canvas one, Canvas other)
    {
        var order = one.Order ?? 0;
        var otherOrder = other.Order ?? 0;
        return order != otherOrder ? order > otherOrder : IsLater(one.Object, other.Object);
    }

    /// <summary>Whether an object comes after another when the scene is walked from the top, parents before children.</summary>
    private static bool IsLater(SceneObject one, SceneObject other)
    {
        // Lifts the deeper object until both are at the same depth. Which one was deeper is noted
        // first, because the loops change the depths.
        var depth = GetDepth(one);
        var otherDepth = GetDepth(other);
        var isDeeper = depth > otherDepth;
        for (; depth > otherDepth; depth--)
            one = one.Parent!;
        for (; otherDepth > depth; otherDepth--)
            other = other.Parent!;
        // They meet if one was the other's ancestor. Parents come first, so the deeper one is
        // later.
        if (one == other)
            return isDeeper;
        // Climbs until both share a parent, or are roots and have none; then the order of siblings
        // decides.
        while (one.Parent != other.Parent)
        {
            one = one.Parent!;
            other = other.Parent!;
        }
        return one.SiblingIndex > other.SiblingIndex;
    }

    private static int GetDepth(SceneObject item)
    {
        var depth = 0;
        for (var above = item.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}
