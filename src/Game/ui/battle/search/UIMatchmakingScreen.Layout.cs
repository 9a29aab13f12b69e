/*
 * Lays out the search for an opponent and the clips that move it. Build makes both contestants,
 * the status text, the warning and the cancel button, and stores in the screen those it has to
 * change later. The fade clips address "Left", "Right" and "Status" by name, so renaming an object
 * means renaming its part. The layer for a found opponent has a clip player of its own, which runs
 * when the layer is switched on.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMatchmakingScreen
{
    private static readonly Clip FadeInClip = new("MatchmakingScreenFadeIn", 0.45)
    {
        Parts =
        [
            new("Left") { Position = [(0, -500, 0), (0.45, 0, 0, Ease.OutBack)] },
            new("Right") { Position = [(0, 500, 0), (0.45, 0, 0, Ease.OutBack)] },
            new("Status") { Position = [(0, 0, 160), (0.35, 0, 0, Ease.OutCubic)] },
        ],
    };

    /// <summary>It waits before it fades: an arena loads faster than the opponent's card is read.</summary>
    private static readonly Clip FadeOutClip = new("MatchmakingScreenFadeOut", 1.2)
    {
        Parts =
        [
            new() { Alpha = [(0, 1), (0.9, 1), (1.2, 0, Ease.InQuad)] },
            new("Left") { Position = [(0.8, 0, 0), (1.2, -700, 0, Ease.InQuad)] },
            new("Right") { Position = [(0.8, 0, 0), (1.2, 700, 0, Ease.InQuad)] },
            new("Status") { Position = [(0.8, 0, 0), (1.2, 0, 160, Ease.InQuad)] },
        ],
    };

    /// <summary>
    /// Plays on the found layer when that is activated. The sign drops from three times its size to
    /// 0.9 at 0.22 seconds, then settles at 1.
    /// </summary>
    private static readonly Clip WakeUpClip = new("WakeUp", 0.5)
    {
        Parts =
        [
            new() { Alpha = [(0, 0), (0.2, 1, Ease.OutQuad)] },
            new("Versus") { Scale = [(0, 3), (0.22, 0.9, Ease.InQuad), (0.5, 1, Ease.OutBack)] },
        ],
    };

    /// <summary>
    /// Its one part has no name and so means the object it plays on. It starts and ends at scale 1,
    /// so the object keeps its size.
    /// </summary>
    private static readonly Clip OpponentFoundClip = new("OpponentFound", 0.4)
    {
        Parts = [new() { Scale = [(0, 1), (0.1, 1.12, Ease.OutQuad), (0.4, 1, Ease.OutBack)] }],
    };

    public static UIObject Build(out UIMatchmakingScreen screen)
    {
        // Must exist first: the tree writes to its fields and the cancel button takes its method.
        screen = new UIMatchmakingScreen { _tutorialOpponentSprite = Assets.Get<Sprite>(PortraitFace.TutorialOpponent) };
        // Left and Right span 210 to 770 and 1150 to 1710, which leaves 380 between them, the
        // width of the cancel button. The spinner stands where the opponent's card has its place.
        return new(nameof(UIMatchmakingScreen), Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Matchmaking }, new HitArea(), new SwitchFader(CanvasOrder.Matchmaking), screen],
            Children =
            [
                VersusFace.BuildWaitingGround(),
                BuildSpeedLines(),
                screen._foundLayer = BuildFoundLayer(),
                VersusFace.BuildStatus(Caption.None, out screen._matchmakingText),
                new UIObject("Left", Place.At(210, 192, 560, 604))
                {
                    Children =
                    [
                        ContestantFace.Build(out screen._player).Named("Player"),
                        UITutorialProgressPanel.Build(Place.At(0, 450, 560, 72), out screen.mUITutorialProgressPanel).Inactive(),
                    ],
                },
                new UIObject("Right", Place.At(1150, 192, 560, 604))
                {
                    Children =
                    [
                        ContestantFace.Build(out screen._enemy).Named("Opponent"),
                        screen._loadingEffect = Widgets.Spinner(Place.At(208, 448, 144, 144)),
                    ],
                },
                // The bolt between the players must not shine through its text.
                screen._warning = Widgets.Shape(Boxes.Pill with { Fill = Theme.NightRaised }, Place.At(560, 826, 800, 56),
                    Widgets.Text(Caption.None, Place.Inset(20, 0, 20, 0), out screen._warningText, 28, Color.White, Alignment.Middle))
                    .Named("Warning"),
                Widgets.Button(
                        "UIMatchmakingScreen_cancel",
                        Place.At(770, 916, 380, 116),
                        out screen._cancelMatchmakeButton,
                        ButtonStyle.Calm,
                        size: 48,
                        click: screen.CancelMatchMake)
                    .Named("Cancel"),
            ],
        };
    }

    private static UIObject BuildSpeedLines()
    {
        // UIScrollImageUVs moves the texture coordinates, hence a texture that repeats past its
        // edge.
        var lines = Assets.Get<Texture>("Art/Backgrounds/speed_lines")!.CreateRepeating();
        // Loading starts here without anybody waiting for it.
        lines.Preload().Forget();
        var image = new RawImage { Texture = lines, TakesHits = false };
        return new("SpeedLines", Place.Fill) { Components = [image, new UIScrollImageUVs()] };
    }

    /// <summary>The right half lights up when an opponent is found.</summary>
    private static UIObject BuildFoundLayer() => new("Found", Place.Fill)
    {
        Components = [new GroupFader(), new ClipPlayer(WakeUpClip) { PlaysOnActivation = true }],
        Children = [VersusFace.BuildFoundGround(), VersusFace.BuildSign()],
    };
}
