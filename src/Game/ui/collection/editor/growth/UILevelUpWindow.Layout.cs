/*
 * Builds the level-up window and the clips that move it. The monster stands on the left with its
 * name, level and candy bar, and the title, gains and hint to continue stand on the right. WindUp
 * and Leap find their targets by paths such as "Hero/Level", which start below the content object,
 * so a renamed or moved object drops out of the animation. Leap begins in the pose in which WindUp
 * ends, shifted by ToMiddle and squashed to 1.12 by 0.82; a change to one end needs the same
 * change to the other.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UILevelUpWindow
{
    /// <summary>From the left half, where they end up, to the screen's middle.</summary>
    private const float ToMiddle = 400;

    /// <summary>The monster stands in the middle, and crouches while its candy drains and the light grows.</summary>
    private static readonly Clip WindUp = new("WindUp", 2)
    {
        Parts =
        [
            new("Hero") { Position = [(0, ToMiddle, 0)] },
            new("Hero/Light") { Alpha = [(0, 0.2), (1, 0.3), (2, 0.8, Ease.InQuad)] },
            new("Hero/Monster/Preview") { Scale = [(0, 1, 1), (1, 1, 1), (2, 1.12, 0.82, Ease.InOutSine)], Position = [(0, 0, 0)] },
            new("Hero/Candy") { Alpha = [(0, 1)] },
            new("Title") { Alpha = [(0, 0)] },
        ],
    };

    /// <summary>It leaps aside, and makes room for what it has gained.</summary>
    private static readonly Clip Leap = new("Leap", 0.8)
    {
        Parts =
        [
            new("Hero") { Position = [(0, ToMiddle, 0), (0.45, 0, 0, Ease.OutCubic)] },
            new("Hero/Light") { Alpha = [(0, 1)] },
            new("Hero/Monster/Preview")
            {
                Position = [(0, 0, 0), (0.25, 0, 110, Ease.OutQuad), (0.5, 0, 0, Ease.InQuad)],
                Scale =
                [
                    (0, 1.12, 0.82), (0.1, 0.9, 1.12, Ease.OutQuad), (0.5, 1, 1),
                    (0.58, 1.12, 0.88, Ease.OutQuad), (0.8, 1, 1, Ease.OutBack),
                ],
            },
            new("Hero/Candy") { Alpha = [(0, 1), (0.2, 0, Ease.OutQuad)] },
            new("Hero/Level") { Scale = [(0, 1), (0.15, 1.45, Ease.OutQuad), (0.5, 1, Ease.OutBack)] },
            new("Title") { Alpha = [(0, 0), (0.15, 0), (0.3, 1, Ease.OutQuad)], Scale = [(0.15, 0.5), (0.5, 1, Ease.OutBack)] },
        ],
    };

    /// <summary>
    /// Its part has no path, so it acts on the object that plays it. It starts and ends at 0.35, so
    /// the loop repeats without a jump.
    /// </summary>
    private static readonly Clip Blink = new("Blink", 1.6)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Alpha = [(0, 0.35), (0.8, 1, Ease.InOutSine), (1.6, 0.35, Ease.InOutSine)] }],
    };

    /// <param name="preview">The editor's picture of the monster.</param>
    public static UIObject Build(Texture preview, out UILevelUpWindow window)
    {
        // Created first because the hero and the rows store their parts in its fields while they
        // are built.
        window = new UILevelUpWindow();
        window._content = new UIObject("Content", Place.Fill)
        {
            Children =
            [
                window.BuildHero(preview),
                Widgets.Heading("UILevelUpWindow_title", Place.At(1060, 110, 740, 170), 132, Theme.Gold, Alignment.Middle, outlined: true)
                    .With(new GroupFader()).Named("Title"),
                window.BuildRows(),
                window._continueHint = BuildContinueHint(),
            ],
        };
        return Widgets.Screen(window, [window._content]);
    }

    /// <summary>
    /// Starts inactive, and its player begins to blink once it is activated. It has the same left
    /// edge and width as the title, and so lies centred below it.
    /// </summary>
    private static UIObject BuildContinueHint() =>
        Widgets.Text("UILevelUpWindow_continue", Place.At(1060, 960, 740, 60), 36, Color.White, Alignment.Middle, outlined: true)
            .With(new GroupFader(), new ClipPlayer(Blink) { Default = Blink.Name, PlaysOnActivation = true })
            .Named("Continue")
            .Inactive();

    /// <summary>
    /// The hero is 800 wide and starts at 160, so its middle is at 560; ToMiddle adds 400 and
    /// brings it to 960, the middle of the screen. The level label is named because Leap scales it
    /// by that name. The burst is built inactive, so it does not show from the start.
    /// </summary>
    private UIObject BuildHero(Texture preview) => new("Hero", Place.At(160, 0, 800, 1080))
    {
        Children =
        [
            RewardEffects.BuildLight(Place.Centre(0, 90, 0, 0)),
            _burst = RewardEffects.BuildBurst("star", "levelup").Inactive(),
            StandingMonsterFace.BuildPreview(Place.At(130, 160, 540, 540), preview),
            Widgets.Value(Place.At(0, 750, 800, 70), out _monsterNameText, 60),
            Widgets.Value(Place.At(0, 824, 800, 110), out _mosnterLevelText, 104).Named("Level"),
            CandyBarFace.Build(Place.At(180, 960, 480, 56), out _progressBar, 36),
        ],
    };

    /// <summary>
    /// Four rows of 138 with three gaps of 20 take 612 of the 620, so a fifth would not fit. The
    /// middle, 1090 + 340 = 1430, is also that of the title.
    /// </summary>
    private UIObject BuildRows() => new("Rows", Place.At(1090, 310, 680, 620))
    {
        Components = [new VerticalLayout { Spacing = 20 }],
        Children =
        [
            GainRowFace.Build("heart", "MonsterInfoTab_health", out _healthInfo).Named("Health"),
            GainRowFace.Build("points", "UILevelUpWindow_points", out _attrPointsInfo).Named("Points"),
            GainRowFace.Build("star", "UILevelUpWindow_skill", out _skillInfo).Named("NewSkill"),
            GainRowFace.Build("star", "UILevelUpWindow_style", out _styleInfo).Named("NewStyle"),
        ],
    };
}
