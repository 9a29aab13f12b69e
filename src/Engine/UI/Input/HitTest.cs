/*
 * Searches the canvas layers and their object trees from the last entry to the first, children
 * before their parent, so that what lies on top is found first. Top and All share one recursive
 * walk: without a list it stops at the first hit, with one it collects the hits and goes on.
 * IsCovered runs the same walk over the layers above an object's own, and Keyboard uses it to
 * decide who may act on keys.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Finds what lies under a point of the screen, as it is drawn.</summary>
public static class HitTest
{
    /// <summary>All objects whose graphics take hits there, topmost first.</summary>
    public static List<UIObject> All(Vector2 point)
    {
        var found = new List<UIObject>();
        Walk(point, found);
        return found;
    }

    public static UIObject? Top(Vector2 point) => Walk(point, null);

    private static UIObject? Walk(Vector2 point, List<UIObject>? all)
    {
        var layers = Canvases.GetLayers();
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            if (Walk(layers[i].Object, layers[i], layers[i].TakesHits, point, all) is { } top)
                return top;
        }
        return null;
    }

    /// <summary>Whether the middle of an object lies under another window, or whatever else takes hits above it.</summary>
    internal static bool IsCovered(UIObject item)
    {
        var middle = item.ToScreenPoint(item.LocalRect.Centre);
        var layers = Canvases.GetLayers();
        // Ends at the layer that holds the object, so its neighbours in that layer don't count as
        // cover. Layers within the object itself are skipped.
        for (var i = layers.Count - 1; i >= 0 && !item.IsWithin(layers[i].Object); i--)
        {
            var isPart = layers[i].Object.IsWithin(item);
            if (!isPart && Walk(layers[i].Object, layers[i], layers[i].TakesHits, middle, null) != null)
                return true;
        }
        return false;
    }

    /// <returns>The topmost hit, unless all are collected.</returns>
    private static UIObject? Walk(UIObject item, Canvas layer, bool takesHits, Vector2 point, List<UIObject>? all)
    {
        // A filter that refuses the point drops the whole subtree, not just this object.
        if (!item.Active || Canvases.IsElsewhere(item, layer) || !IsLetThrough(item, point))
            return null;
        // An object's own canvas overrides the inherited setting for it and its descendants.
        if (item.Canvas is { } own)
            takesHits = own.TakesHits;
        // The mask limits only the children; the object itself is still tested below.
        if (item.Mask is not { Enabled: true } || item.InnerRect.Contains(item.ToLocalPoint(point)))
        {
            for (var i = item.Children.Count - 1; i >= 0; i--)
            {
                if (item.Children[i] is UIObject child && Walk(child, layer, takesHits, point, all) is { } top)
                    return top;
            }
        }
        if (!takesHits || !HasGraphic(item) || !item.Contains(point))
            return null;
        all?.Add(item);
        // Null while collecting, since a result would end the search in the callers' loops.
        return all == null ? item : null;
    }

    private static bool IsLetThrough(UIObject item, Vector2 point)
    {
        foreach (var filter in item.HitFilters)
        {
            if (((Component)filter).Enabled && !filter.IsHit(point))
                return false;
        }
        return true;
    }

    private static bool HasGraphic(UIObject item)
    {
        foreach (var graphic in item.Graphics)
        {
            if (graphic.TakesHits && graphic.IsActiveAndEnabled)
                return true;
        }
        return false;
    }
}
