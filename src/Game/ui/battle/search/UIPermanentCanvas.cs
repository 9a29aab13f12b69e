using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A canvas that outlives scene loads, for the screens between the menu and a battle. It is built on first use.</summary>
public sealed class UIPermanentCanvas : SceneSingleton<UIPermanentCanvas>
{
    public UIMatchmakingScreen MatchmakingScreen;

    /// <summary>Shown while an unfinished match is being rejoined; the battle hides it.</summary>
    public SceneObject ReconnectionScreen;

    public bool CoversScene => MatchmakingScreen.Object.Active || ReconnectionScreen.Active;

    internal static UIObject BuildReconnectionScreen() => new("ReconnectionScreen", Place.Fill)
    {
        Components = [new Canvas { Order = CanvasOrder.Matchmaking }, new HitArea(), new SwitchFader(CanvasOrder.Matchmaking)],
        Children =
        [
            Widgets.Ground(),
            Widgets.Icon("battle", Place.Top(0, 240, 280, 280)),
            Widgets.Heading(
                "UIPermanentCanvas_reconnecting", Place.Top(0, 550, 1500, 90), 64, Color.White, Alignment.Middle, outlined: true),
            Widgets.Spinner(Place.Top(0, 690, 120, 120)),
        ],
    };

    protected override void OnWakeSingleton() => CreateInstance();

    protected override void InitializeSigleton()
    {
        UIMatchmakingScreen.Build(out MatchmakingScreen).Inactive().SetParent(Object, keepPlace: false);
        ReconnectionScreen = BuildReconnectionScreen().Inactive();
        ReconnectionScreen.SetParent(Object, keepPlace: false);
    }
}
