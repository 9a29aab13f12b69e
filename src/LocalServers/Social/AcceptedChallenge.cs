using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Lets two friends search for each other, until they have met or one of them does something else.</summary>
/// <param name="bot">The opponent if it is a bot, which does not search.</param>
internal sealed class AcceptedChallenge(string? bot)
{
    private volatile bool _isOver;

    /// <summary>By the real clock.</summary>
    public double AcceptedAt { get; } = Clock.RealTime;

    public string? Bot => bot;

    public bool IsOver => _isOver;

    /// <summary>Callable from any thread.</summary>
    public void End() => _isOver = true;
}
