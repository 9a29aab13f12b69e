using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Dims the screen and blocks taps, except on the element that lies above it.</summary>
public sealed class GreyScreen : UIComponent, IReceiveDrop
{
    private const float Darkness = 0.6f;

    /// <param name="vanished">Called when the shade has faded out too.</param>
    public static UIObject Build(Action vanished) => new("GreyScreen", Place.Fill)
    {
        // It fades out above the page, but below the popup that opens in its place.
        Components = [new HitArea(), new SwitchFader(order: 0) { Vanished = vanished }, new UIOnClickBypassSelective(), new GreyScreen()],
        Children =
        [
            new UIObject("Shade", Place.Fill)
            {
                Components = [new Image { Color = Theme.NightInk.WithAlpha(Darkness), TakesHits = false }],
            },
        ],
    };

    /// <summary>A monster that is dragged into the arena lands here, which must not sound like a refused drop.</summary>
    public void OnReceiveDrop(SceneObject dragged) { }
}
