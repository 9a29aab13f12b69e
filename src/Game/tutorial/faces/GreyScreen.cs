using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Dims the screen and blocks taps, except on the element that lies above it.</summary>
public sealed class GreyScreen : UIComponent, IReceiveDrop
{
    private const float Darkness = 0.6f;
    private const float FadeTime = 0.2f;

    private readonly GroupFader _fader = new();

    private long _hiddenInFrame = -1;

    public static UIObject Build()
    {
        var screen = new GreyScreen();
        return new("GreyScreen", Place.Fill)
        {
            Components = [new Image { Color = Theme.NightInk.WithAlpha(Darkness) }, screen._fader, new UIOnClickBypassSelective(), screen],
        };
    }

    /// <summary>A monster that is dragged into the arena lands here, which must not sound like a refused drop.</summary>
    public void OnReceiveDrop(SceneObject dragged) { }

    protected override void OnEnable()
    {
        // A change of the highlight switches the screen off and on in one frame, and must not fade it in again.
        if (_hiddenInFrame != Clock.FrameCount)
            _fader.Alpha = 0;
        Object.FadeTo(1, FadeTime, Ease.OutQuad);
    }

    protected override void OnDisable() => _hiddenInFrame = Clock.FrameCount;
}
