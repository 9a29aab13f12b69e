namespace MonsterFive.Engine;

/// <summary>Opens at a click, as a window does. A press that only repeats this click does nothing to it.</summary>
public interface IOpenable
{
    /// <summary>By <see cref="Clock.GameTime"/>; negative infinity if it has not been opened.</summary>
    double OpeningTime { get; }

    /// <summary>Likewise for the last time that it was closed.</summary>
    double ClosingTime => double.NegativeInfinity;

    /// <summary>No click or key has opened it, so a press that follows soon was meant for what lay there before.</summary>
    bool HasOpenedByItself => false;

    /// <summary>Closed, and still drawn. No press does anything to it.</summary>
    bool IsClosing { get; }
}
