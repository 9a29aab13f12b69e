using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>
/// Finds screens without a way on. The player must keep passing landmarks: the home page with its battle button in reach, the start or
/// the end of a battle, or the next step of the tutorial.
/// </summary>
internal sealed class WayOnCheck
{
    private readonly Stopwatch _time = Stopwatch.StartNew();
    private int _steps;
    private int _tutorialProgress;
    private bool _wasInBattle;

    /// <summary>Steps without a landmark after which the player is stuck, if <see cref="MinTime"/> has passed too.</summary>
    public int MaxSteps { get; init; } = 3000;

    /// <summary>Real time, which the game's time-outs count.</summary>
    public TimeSpan MinTime { get; init; } = TimeSpan.FromSeconds(45);

    /// <summary>The player should try to get home.</summary>
    public bool IsAwayForLong => _steps > MaxSteps / 15;

    /// <summary>A restart would now hide that the player is stuck.</summary>
    public bool IsOverdue => _steps > MaxSteps / 6;

    /// <returns>The fault; null while there is none.</returns>
    public string? Step()
    {
        _steps++;
        if (HasPassedLandmark())
        {
            _steps = 0;
            _time.Restart();
        }
        var hasGivenUp = Application.HasQuit && _steps > MaxSteps / 3;
        var isStuck = _steps > MaxSteps && _time.Elapsed > MinTime;
        return isStuck || hasGivenUp ? $"no way on for {_steps} steps" : null;
    }

    private bool HasPassedLandmark()
    {
        var isInBattle = Scenes.Find<Battle>() != null;
        if (isInBattle != _wasInBattle)
        {
            _wasInBattle = isInBattle;
            return true;
        }
        if (!Whereabouts.IsMenuOpen)
            return false;
        var user = GameManager.Instance.UserData;
        if (user.tutorialProgress != _tutorialProgress)
        {
            _tutorialProgress = user.tutorialProgress;
            return true;
        }
        return user.IsTutorialFinished && Whereabouts.IsBattleButtonInReach;
    }
}
