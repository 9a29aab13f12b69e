using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Small helpers over the engine's objects and over collections.</summary>
public static class ExtensionMethods
{
    /// <summary>A new map whose values are copies too.</summary>
    public static Dictionary<TKey, TValue> DeepClone<TKey, TValue>(this Dictionary<TKey, TValue> map)
        where TKey : notnull
        where TValue : ICloneable
    {
        var copy = new Dictionary<TKey, TValue>(map.Count, map.Comparer);
        foreach (var (key, value) in map)
            copy.Add(key, (TValue)value.Clone());
        return copy;
    }

    /// <summary>Shares the reference's load if somebody still holds it, or starts one. The caller releases the handle once.</summary>
    public static AssetHandle<T> LoadAssetAsyncIfValid<T>(this AssetReference reference) where T : class => reference.Load<T>();

    public static bool IsNullOrEmpty<T>(this IEnumerable<T>? sequence) => sequence == null || !sequence.Any();

    /// <summary>The object of that name at or below this one, depth first.</summary>
    public static SceneObject? FindInChildren(this SceneObject item, string name)
    {
        if (item.Name == name)
            return item;
        foreach (var child in item.Children)
        {
            if (child.FindInChildren(name) is { } found)
                return found;
        }
        return null;
    }

    public static void Toggle(this SceneObject item) => item.Active = !item.Active;

    /// <summary>Calls back in the next frame, unless the object is destroyed by then.</summary>
    public static void WaitForOneFrame(this IDestroyable item, Action callback) => MainThread.Post(() =>
    {
        if (!item.IsDestroyed)
            callback();
    });

    /// <summary>Calls back after some seconds, unless the object is destroyed by then.</summary>
    public static void WaitFor(this IDestroyable item, float seconds, Action callback) => WaitFor(seconds, () =>
    {
        if (!item.IsDestroyed)
            callback();
    });

    /// <summary>Calls back after some seconds, whatever happens meanwhile.</summary>
    public static void WaitFor(float seconds, Action callback)
    {
        CallLater().Forget();

        async Task CallLater()
        {
            await Wait.ForSeconds(seconds);
            callback();
        }
    }

    /// <summary>A routine that waits and then acts once.</summary>
    public static IEnumerator InvokeMethod(float seconds, Action action)
    {
        yield return Wait.ForSeconds(seconds);
        action();
    }

    /// <summary>From world space to the object's local space, without its scale.</summary>
    public static Vector3 InverseTransformPointUnscaled(this SceneObject item, Vector3 point) =>
        Vector3.Transform(point - item.Position, Quaternion.Inverse(item.Rotation));

    /// <summary>Its lower left corner on the screen, and its size before any scaling.</summary>
    public static Rect GetWorldRect(this UIObject item)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        item.GetWorldCorners(corners);
        return new(corners[0].X, corners[0].Y, item.Width, item.Height);
    }

    /// <summary>Puts its pivot on a point of the screen.</summary>
    public static void SetScreenPosition(this UIObject item, Vector2 screenPoint) =>
        item.Position = new(screenPoint, item.Parent?.Position.Z ?? 0);

    /// <summary>Where its pivot lies on the screen.</summary>
    public static Vector2 GetScreenPosition(this UIObject item) => new(item.Position.X, item.Position.Y);

    /// <summary>Plays a clip that the object need not know yet.</summary>
    public static void CustomPlayAnimation(this SceneObject item, Clip clip, ClipEnd end = ClipEnd.Loop)
    {
        var player = item.Get<ClipPlayer>() ?? item.Add<ClipPlayer>(new());
        if (!player.Has(clip.Name))
            player.Add(clip);
        player.Play(clip.Name, end);
        player.Enabled = true;
    }

    /// <summary>Removes the clip; what it has animated gets its own value back.</summary>
    public static void StopLoopAnimation(this SceneObject item, Clip clip)
    {
        if (item.Get<ClipPlayer>() is not { } player || !player.Has(clip.Name))
            return;
        player.Remove(clip.Name);
        if (player.Count == 0)
            player.Destroy();
    }
}
