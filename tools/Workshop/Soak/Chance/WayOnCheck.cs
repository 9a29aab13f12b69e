using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Finds screens without a way on. The player must keep passing landmarks: the home page with its battle button in reach, the start or
/// the end of a battle, or the next step of the tutorial.
/// </summary>
internal sealed class WayOnCheck
{
    /// <summary>In a row. One alone may be lost to an alert that comes up just then.</summary>
    private const int MaxBattleButtonTries = 2;

    private readonly Stopwatch _time = Stopwatch.StartNew();
    private int _steps;
    private int _battleButtonTries;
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

    /// <param name="tapped">The element that the player has just tapped, if any.</param>
    /// <returns>The fault; null while there is none.</returns>
    public string? Step(UIObject? tapped)
    {
        _steps++;
        if (HasPassedLandmark())
        {
            _steps = 0;
            _time.Restart();
        }
        // Steps are cheap. They must not run out while a time-out of the game is still to come.
        if (_steps > MaxSteps)
            Thread.Sleep(100);
        var hasGivenUp = Application.HasQuit && _steps > MaxSteps / 3;
        var isStuck = _steps > MaxSteps && _time.Elapsed > MinTime;
        return isStuck || hasGivenUp ? $"no way on for {_steps} steps" : CheckHomePage(tapped);
    }

    /// <summary>The two ways on from the home page: the battle button and the back key.</summary>
    private string? CheckHomePage(UIObject? tapped)
    {
        if (Whereabouts.IsLoadingOrSearching)
            _battleButtonTries = 0;
        if (!Whereabouts.IsOnPage || !GameManager.Instance.UserData.IsTutorialFinished || !Whereabouts.IsBattleButtonInReach)
            return null;
        if (Whereabouts.Home.GetPopupStackCount() > 0)
            return $"the back key waits for the closed {Whereabouts.Home.GetTopMostPopup().Name}";
        if (tapped?.Name == Whereabouts.BattleButton)
            _battleButtonTries++;
        return _battleButtonTries > MaxBattleButtonTries ? "the battle button starts no search" : null;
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
