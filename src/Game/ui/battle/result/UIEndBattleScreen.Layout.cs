/*
 * Builds the result screen's tree of objects and the clip that brings it in. Build creates the
 * screen first, then lets the widget calls fill its fields, so that Initialize only has to fill
 * and switch what is there. The clip finds its parts by name, so "Banner", "Player", "Enemy",
 * "Gains" and "Continue" must match the names of the children. It starts when the screen becomes
 * active, which Initialize brings about.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIEndBattleScreen
{
    /// <summary>The banner drops, the players come from their sides, then the gains pop up and last the button.</summary>
    private static readonly Clip Entrance = new("Entrance", 1.2)
    {
        Parts =
        [
            new() { Alpha = [(0, 0), (0.2, 1, Ease.OutQuad)] },
            new("Banner") { Position = [(0, 0, 300), (0.45, 0, 0, Ease.OutBack)] },
            new("Player") { Position = [(0.1, -700, 0), (0.5, 0, 0, Ease.OutCubic)] },
            new("Enemy") { Position = [(0.1, 700, 0), (0.5, 0, 0, Ease.OutCubic)] },
            new("Gains") { Scale = [(0.45, 0), (0.8, 1, Ease.OutBack)] },
            new("Continue") { Position = [(0.8, 0, -220), (1.1, 0, 0, Ease.OutBack)] },
        ],
    };

    public static UIObject Build(Action leave, out UIEndBattleScreen screen)
    {
        // The screen has to exist before the tree, whose initialisers write to its fields.
        screen = new UIEndBattleScreen { _tutorialOpponentSprite = Assets.Get<Sprite>(PortraitFace.TutorialOpponent) };
        var counterPlace = ResultSideFace.CounterPlace;
        // The continue button does not call leave itself but asks the guard, which does so when
        // the tap counts. Example: the screen was tapped at 1.9 seconds and the button at 2.2; the
        // gap of 0.3 is below 0.7, so the tap is ignored and starts a new wait. One at 3.0 leaves.
        var guard = new TapRunGuard(leave);
        // The guard sits on the root beside the HitArea, where it can notice taps that miss the
        // button.
        return new("EndBattleScreen", Place.Fill)
        {
            Components = [new HitArea(), new GroupFader(), new ClipPlayer(Entrance) { PlaysOnActivation = true }, guard, screen],
            Children =
            [
                Widgets.Ground(),
                screen._confetti = BuildConfetti(),
                new UIObject("Banner", Place.At(460, 20, 1000, 250))
                {
                    Children =
                    [
                        screen._playerWinnerTag = BuildBanner("banner_win", "UIEndBattleScreen_victory"),
                        screen._enemyWinnerTag = BuildBanner("banner_lose", "UIEndBattleScreen_defeat"),
                        screen._drawTag = BuildBanner("banner_draw", "UIEndBattleScreen_draw"),
                    ],
                },
                ResultSideFace.Build(Place.At(165, 216, 480, 620), out screen._playerSide,
                    UIMonsterCounterPanel.Build(counterPlace, isLocal: true, out screen._playerCounter)).Named("Player"),
                ResultSideFace.Build(Place.At(1275, 216, 480, 620), out screen._enemySide,
                    UIMonsterCounterPanel.Build(counterPlace, isLocal: false, out screen._opponentCounter)).Named("Enemy"),
                screen.BuildGains(Place.At(700, 300, 520, 540)),
                Widgets.Button("UIEndBattleScreen_continue", Place.At(710, 890, 500, 150), guard.OnButtonClick, ButtonStyle.Big, size: 68)
                    .Named("Continue"),
            ],
        };
    }

    /// <summary>
    /// Later children lie over earlier ones, so the paper falls in front of the picture. Each of
    /// the four colours has an emitter to itself, since BuildFallingPaper gives an emitter a single
    /// colour.
    /// </summary>
    private static UIObject BuildConfetti() => new("Confetti", Place.Fill)
    {
        Children =
        [
            Widgets.Picture("Art/Backgrounds/victory", Place.Fill),
            .. new[] { Theme.Gold, Theme.Fame, Theme.GoodNews, Color.White }.Select(BuildFallingPaper),
        ],
    };

    /// <summary>
    /// The emitter is a point without size; Radius spreads the paper by half the screen's width to
    /// each side. At the slowest speed of 260 a piece covers 1300 units in its lifetime of 5, more
    /// than the 1040 down to the button's lower edge.
    /// </summary>
    private static UIObject BuildFallingPaper(Color color) => new("Paper", Place.Top(0, -30, 0, 0))
    {
        Components =
        [
            new ParticleSystem
            {
                IsLocal = true,
                Loops = true,
                Rate = 14,
                Lifetime = 5,
                Direction = -Vector3.UnitY,
                Cone = 15,
                Radius = Screen.Width / 2,
                Speed = new(260, 640),
                Size = new(12, 22),
                Angle = new(0, 360),
                Spin = new(-360, 360),
                ColorOverLife = new((0, color), (1, color)),
            },
        ],
    };

    /// <summary>
    /// The picture's name also names the object. The three banners fill the same place, so
    /// ShowWinner must leave just one active.
    /// </summary>
    private static UIObject BuildBanner(string picture, Caption caption) => new(picture, Place.Fill)
    {
        Children =
        [
            Widgets.Picture("Art/Backgrounds/" + picture, Place.Fill),
            Widgets.Heading(caption, Place.At(140, 24, 720, 124), 100, Color.White, Alignment.Middle, outlined: true),
        ],
    };

    /// <summary>The fame lies over the paper, and after a defeat over the sign that takes its place.</summary>
    private UIObject BuildGains(Place place) => new("Gains", place)
    {
        Children =
        [
            _battleSign = Widgets.Icon("battle", Place.At(120, 150, 280, 280)),
            _rewardsPanel = Widgets.Panel(Place.Fill,
                _noFameSign = Widgets.Icon("battle", Place.Top(0, 18, 112, 112)),
                Widgets.Shape(Boxes.Well, Place.At(24, 144, 460, 110), Widgets.Value(Place.Fill, out _goldReward, 68)),
                Widgets.Shape(Boxes.Well, Place.At(24, 270, 460, 230),
                    _chestRewardPanel = Widgets.Picture(Place.At(129, -24, 196, 196), out _chestImage),
                    _noChestNote = Widgets.Text(
                        "UIEndBattleScreen_noChest", Place.At(17, 50, 420, 110), 34, Theme.Dim, Alignment.Middle, wraps: true),
                    Widgets.Text(Caption.None, Place.At(17, 168, 420, 50), out _chestReward, 32, align: Alignment.Middle)))
                .Named("Rewards"),
            _fameGainPanel = new UIObject("Fame", Place.At(130, 34, 330, 92))
            {
                Children =
                [
                    Widgets.Icon("fame", Place.At(0, 0, 92, 92)),
                    Widgets.Value(Place.At(106, 0, 224, 92), out _fameGain, 80, Alignment.MiddleLeft),
                ],
            },
        ],
    };
}
