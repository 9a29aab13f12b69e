using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Lets two friends search for each other, until they have met or one of them does something else.</summary>
/// <param name="isBot">The challenged player is a bot, which does not search.</param>
internal sealed class AcceptedChallenge(string challenger, string challenged, bool isBot)
{
    private volatile bool _isOver;

    /// <summary>By the real clock.</summary>
    public double AcceptedAt { get; } = Clock.RealTime;

    public string? Bot => isBot ? challenged : null;

    public bool IsOver => _isOver;

    public string GetFriendOf(string player) => player == challenger ? challenged : challenger;

    /// <summary>Callable from any thread.</summary>
    public void End() => _isOver = true;
}
