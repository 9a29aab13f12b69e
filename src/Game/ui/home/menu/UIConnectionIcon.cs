/*
 * Builds a pill with three signal bars and a text, which stays active and is hidden by its alpha
 * alone. Each change of connection quality sets that alpha: 1 for UNRELIABLE, 0 for any other
 * quality, whatever the error code.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Warns while the connection to the battle is unreliable.</summary>
public sealed class UIConnectionIcon : UIComponent
{
    public static UIObject Build() => Widgets.Shape(Boxes.Pill, Place.Top(0, 168, 360, 56),
            BuildSignalBar(0, Theme.Danger),
            BuildSignalBar(1, Theme.Dim),
            BuildSignalBar(2, Theme.Dim),
            Widgets.Text("UIConnectionIcon_weak", Place.At(76, 0, 264, 56), 26, Color.White, Alignment.Middle))
        .With(new Canvas { Order = CanvasOrder.Toasts, TakesHits = false }, new GroupFader { Alpha = 0 }, new UIConnectionIcon())
        .Named("ConnectionIcon");

    protected override void OnWake() => Listen(GameEvents.ConnectionQualityChanged, OnQualityChanged);

    /// <summary>
    /// Top and height always add up to 44, so the bars share a lower edge: 28 + 16 for the first,
    /// 12 + 32 for the last.
    /// </summary>
    private static UIObject BuildSignalBar(int index, Color color) =>
        Widgets.Shape(new() { Radius = 4, Fill = color }, Place.At(26 + index * 15, 28 - index * 8, 11, 16 + index * 8));

    private void OnQualityChanged(ConnectionQuality quality, NetErrorCode error) =>
        Object.Get<GroupFader>()!.Alpha = quality == ConnectionQuality.UNRELIABLE ? 1 : 0;
}
