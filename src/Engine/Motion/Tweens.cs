namespace MonsterFive.Engine;

/// <summary>Starts tweens on an object, and holds all that run.</summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];

    /// <summary>Calls back in every frame with a value that goes from 0 to 1.</summary>
    /// <param name="ease">Null for linear.</param>
    /// <param name="key">Takes the place of the object's tween with the same key.</param>
    public static Tween Tween(this SceneObject item, float seconds, Action<float> step, Ease? ease = null, string? key = null)
    {
        if (key != null)
            item.CancelTween(key);
        var tween = new Tween(item, seconds, step, ease ?? Ease.Linear, key);
        Running.Add(tween);
        return tween;
    }

    /// <summary>Moves it along its parent's x axis.</summary>
    public static Tween MoveXTo(this SceneObject item, float x, float seconds, Ease? ease = null)
    {
        var from = item.LocalPosition.X;
        return item.Tween(seconds, value => item.LocalPosition = item.LocalPosition with { X = from + (x - from) * value }, ease);
    }

    public static Tween MoveYTo(this SceneObject item, float y, float seconds, Ease? ease = null)
    {
        var from = item.LocalPosition.Y;
        return item.Tween(seconds, value => item.LocalPosition = item.LocalPosition with { Y = from + (y - from) * value }, ease);
    }

    /// <summary>Grows or shrinks it to the same scale on all axes.</summary>
    public static Tween ScaleTo(this SceneObject item, float scale, float seconds, Ease? ease = null)
    {
        var from = item.LocalScale;
        var to = new System.Numerics.Vector3(scale);
        return item.Tween(seconds, value => item.LocalScale = from + (to - from) * value, ease);
    }

    /// <summary>Changes the alpha of its group fader or, without one, of its picture.</summary>
    public static Tween FadeTo(this SceneObject item, float alpha, float seconds, Ease? ease = null)
    {
        var from = AnimatedProperty.Alpha.Read(item).Number.X;
        return item.Tween(seconds, value => AnimatedProperty.Alpha.Write(item, from + (alpha - from) * value), ease);
    }

    public static void CancelTween(this SceneObject item, string key)
    {
        foreach (var tween in Running)
        {
            if (tween.Key == key && tween.BelongsTo(item))
                tween.Cancel();
        }
    }

    public static void CancelAll()
    {
        foreach (var tween in Running)
            tween.Cancel();
    }

    internal static void Step()
    {
        for (var i = 0; i < Running.Count; i++)
            Running[i].Step();
        Running.RemoveAll(static tween => !tween.IsRunning);
    }
}
