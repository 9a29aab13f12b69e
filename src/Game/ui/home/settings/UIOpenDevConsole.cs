using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Four quick taps open or close the developer's console, where the game was started with one.</summary>
public sealed class UIOpenDevConsole : UIComponent, IPointerClickHandler
{
    private const int ClicksNeeded = 4;
    private const double MaxGapSeconds = 1;

    private int _numClicks;
    private double _lastClickTime;

    public void OnPointerClick(PointerEvent data)
    {
        if (Clock.GameTime - _lastClickTime > MaxGapSeconds)
            _numClicks = 0;
        _lastClickTime = Clock.GameTime;
        if (++_numClicks < ClicksNeeded)
            return;
        _numClicks = 0;
        if (Scenes.Find<DebugLogCanvas>() is { } console)
            console.IsOpen = !console.IsOpen;
    }
}
