using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>A battle as the matchmaker has arranged it.</summary>
internal sealed class Match(string arenaId, Contestant first, Contestant second)
{
    /// <summary>Real seconds that a game may need from its question to its arrival in the arena.</summary>
    private const double ReturnTime = 30;

    private volatile bool _isOver;
    private double _awaitedUntil = double.NegativeInfinity;

    public string Id { get; } = Guid.NewGuid().ToString("N");

    public string ArenaId => arenaId;

    public IReadOnlyList<Contestant> Contestants { get; } = [first, second];

    /// <summary>The player's side; none for a stranger, nor for a bot.</summary>
    public Contestant? FindPerson(string player) =>
        Contestants.FirstOrDefault(contestant => contestant.Ticket != null && contestant.Player.PlayerId == player);

    /// <summary>The step of the tutorial for which the first contestant fights; none for a normal battle.</summary>
    public TutorialStep.WinBattle? Tutorial { get; init; }

    /// <summary>Arranged between friends: no fame changes hands.</summary>
    public bool IsFriendly { get; init; }

    /// <summary>Written by the battle thread, read by the matchmaker.</summary>
    public bool IsOver
    {
        get => _isOver;
        set => _isOver = value;
    }

    /// <summary>Whether a player is on the way back into it, for whom its room must stay even if the fight ends meanwhile.</summary>
    public bool AwaitsPlayer => Clock.RealTime < Volatile.Read(ref _awaitedUntil);

    /// <summary>A player has been told that the battle still runs. Callable from any thread.</summary>
    public void AwaitPlayer() => Volatile.Write(ref _awaitedUntil, Clock.RealTime + ReturnTime);
}
