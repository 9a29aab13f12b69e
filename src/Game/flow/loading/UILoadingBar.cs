using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The progress bar of the start-up: the mean of the menu scene's progress and that of the player's data. It never goes back while it
/// is seen.
/// </summary>
public sealed class UILoadingBar : UICanvasBehaviour
{
    /// <summary>The part of the bar that fills in a second at most.</summary>
    private const float FillSpeed = 0.6f;

    private BarFace _bar = null!;
    private bool _shouldUpdate = true;
    private int _shownPercent = -1;

    public static UIObject Build(Place place)
    {
        var loadingBar = new UILoadingBar();
        var item = BarFace.Build(place, out loadingBar._bar, Theme.Press, 36);
        item.Add(loadingBar);
        return item;
    }

    public override void OnCanvasEnabled() => Reset();

    public override void OnCanvasDisabled() => Reset();

    public override void OnUpdateWithParentCanvasEnabled()
    {
        if (!_shouldUpdate)
            return;
        var progress = (GameManager.Instance.ClientManager.SceneLoadingProgress + MainMenuManager.LoadingProgress) / 2;
        var step = FillSpeed * Clock.FrameTime;
        SetFill(_bar.Value + Math.Clamp(progress - _bar.Value, 0, step));
    }

    protected override void OnWake()
    {
        var loadingScreen = LoadingScreenManager.Instance;
        Listen(loadingScreen.OnShow, OnLoadingScreenShow);
        Listen(loadingScreen.OnHide, OnLoadingScreenHide);
        Listen(GameManager.RestartGameEvent, Reset);
        Reset();
    }

    private void OnLoadingScreenShow() => _shouldUpdate = true;

    private void OnLoadingScreenHide()
    {
        _shouldUpdate = false;
        SetFill(1);
    }

    private void Reset() => SetFill(0);

    private void SetFill(float fill)
    {
        _bar.Value = fill;
        var percent = (int)MathF.Ceiling(_bar.Value * 100);
        if (percent != _shownPercent)
            _bar.Label.Text = $"{percent}%";
        _shownPercent = percent;
    }
}
