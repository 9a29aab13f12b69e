using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Dims the screen and blocks taps, except on the element that lies above it.</summary>
public sealed class GreyScreen : UIComponent, IReceiveDrop
{
    private const float Darkness = 0.6f;
    private const float FadeTime = 0.2f;

    private readonly GroupFader _fader = new();

    private FadeOnHide _exit;

    /// <param name="vanished">Called when the shade has faded out too.</param>
    public static UIObject Build(Action vanished)
    {
        // Above the page, but below the popup that opens in its place.
        var screen = new GreyScreen { _exit = new(order: 0) { Vanished = vanished } };
        return new("GreyScreen", Place.Fill)
        {
            // The exit ends as it is enabled, so the screen comes first and goes on from there.
            Components = [new HitArea(), screen._fader, new UIOnClickBypassSelective(), screen, screen._exit],
            Children =
            [
                new UIObject("Shade", Place.Fill)
                {
                    Components = [new Image { Color = Theme.NightInk.WithAlpha(Darkness), TakesHits = false }],
                },
            ],
        };
    }

    /// <summary>A monster that is dragged into the arena lands here, which must not sound like a refused drop.</summary>
    public void OnReceiveDrop(SceneObject dragged) { }

    protected override void OnEnable()
    {
        // Not 0 after a change of the highlight, which switches the screen off and on in one frame.
        var start = _exit.RemainingAlpha;
        _fader.Alpha = start;
        Object.Tween(FadeTime, share => _fader.Alpha = float.Lerp(start, 1, share), Ease.OutQuad, "fade");
    }
}
