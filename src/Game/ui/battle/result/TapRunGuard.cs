using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Ignores accidental taps on the result's button, which slides in where the first skill was: a player may still be tapping that. A
/// tap on the button counts only after a pause in the tapping, or once the result has been shown for a while. One that comes with the
/// button was meant for what lay there before.
/// </summary>
/// <param name="click">What the button does.</param>
internal sealed class TapRunGuard(Action click) : UIComponent, IPointerDownHandler
{
    /// <summary>Seconds on the screen after which a player can have seen the button, which stands after 1.1.</summary>
    private const double SightTime = 1.5;

    /// <summary>Taps that follow each other within this many seconds are one run.</summary>
    private const double MaxTapGap = 0.7;

    /// <summary>Seconds on the screen after which every tap counts.</summary>
    private const double GuardTime = 4;

    private double _shownTime;
    private double _lastTapTime = double.NegativeInfinity;

    /// <summary>A tap on the screen beside the button, or before it has come.</summary>
    public void OnPointerDown(PointerEvent data) => _lastTapTime = Clock.GameTime;

    public void OnButtonClick()
    {
        var shownFor = Clock.GameTime - _shownTime;
        var continuesRun = Clock.GameTime - _lastTapTime < MaxTapGap;
        if (shownFor < GuardTime && continuesRun)
            _lastTapTime = Clock.GameTime;
        else if (shownFor >= SightTime)
            click();
    }

    protected override void OnStart() => _shownTime = Clock.GameTime;
}
