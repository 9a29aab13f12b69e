using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>
/// Something to wait for: <c>yield return</c> it in a routine or <c>await</c> it on the main thread. Awaits outlive deactivation.
/// </summary>
public sealed class Wait : INotifyCompletion
{
    private static readonly List<(Wait Wait, Action Continuation)> Awaited = [];

    private readonly Func<bool> _isOver;

    private Wait(Func<bool> isOver, bool atEndOfFrame = false)
    {
        _isOver = isOver;
        AtEndOfFrame = atEndOfFrame;
    }

    /// <summary>Always false: an await takes at least until the next look, even when there is nothing left to wait for.</summary>
    public bool IsCompleted => false;

    internal bool AtEndOfFrame { get; }

    internal bool IsOver => _isOver();

    public static Wait ForNextFrame()
    {
        var frame = Clock.FrameCount;
        return new Wait(() => Clock.FrameCount > frame);
    }

    public static Wait ForEndOfFrame() => new(() => true, atEndOfFrame: true);

    /// <summary>Seconds of game time.</summary>
    public static Wait ForSeconds(double seconds)
    {
        var end = Clock.GameTime + seconds;
        return new Wait(() => Clock.GameTime >= end);
    }

    public static Wait ForRealSeconds(double seconds)
    {
        var end = Clock.RealTime + seconds;
        return new Wait(() => Clock.RealTime >= end);
    }

    /// <summary>A condition, looked at once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(condition);

    public Wait GetAwaiter() => this;

    public void GetResult() { }

    public void OnCompleted(Action continuation) => Awaited.Add((this, continuation));

    public async Task AsTask() => await this;

    /// <summary>Continues the awaits that are over. Those begun meanwhile have their turn later.</summary>
    internal static void Continue(bool atEndOfFrame)
    {
        var count = Awaited.Count;
        for (var i = 0; i < count; i++)
        {
            var (wait, continuation) = Awaited[i];
            if (wait.AtEndOfFrame != atEndOfFrame || !IsOverOrFails(wait))
                continue;
            Awaited.RemoveAt(i--);
            count--;
            Guarded.Run(continuation);
        }
    }

    // A condition that throws counts as met, since it would throw again in every frame.
    private static bool IsOverOrFails(Wait wait)
    {
        try
        {
            return wait.IsOver;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return true;
        }
    }
}
