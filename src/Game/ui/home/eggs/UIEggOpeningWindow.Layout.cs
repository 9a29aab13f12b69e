/*
 * Builds the hatching window and defines its four clips, which Present plays in order: Shake until
 * the shell cracks, Tremble while the monster is not ready, Hatch for the reveal and Leave for the
 * fade. The clips find their targets by object name, so the names in Build and the path constants
 * have to agree. Each clip takes up the scales where the one before it ends, to avoid a jump.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIEggOpeningWindow
{
    /// <summary>
    /// Used for the preview object and for the render controller made in OnWake, so both have the
    /// same size. The drawing's side is 1000 * 2 / 3 = 666 in whole numbers; the multiplication has
    /// to come first, as 2 / 3 alone would be 0.
    /// </summary>
    private const int PreviewSize = 1000;

    /// <summary>The place of the drawing, which takes the middle two thirds of the preview.</summary>
    private static readonly Place MonsterPlace = Place.Centre(0, 50, PreviewSize * 2 / 3, PreviewSize * 2 / 3);

    private const string Egg = "Egg";
    private const string Glow = "Glow";
    /// <summary>
    /// A path from the window's root: "Monster" must stay a child of "Hatchling" in Build, or the
    /// Hatch clip loses its target.
    /// </summary>
    private const string Monster = "Hatchling/Monster";
    private const string Greeting = "Hatchling/Greeting";

    /// <summary>The egg tilts with each knock of the hatching sound, and swells before it cracks.</summary>
    private static readonly Clip Shake = new("Shake", CrackTime)
    {
        Parts =
        [
            new() { Alpha = [(0, 0), (0.12, 1, Ease.OutQuad)] },
            new(Egg)
            {
                Rotation =
                [
                    (0, 0), (0.07, 6), (0.2, -3), (0.34, 0), (0.42, 0), (0.49, -9), (0.62, 4), (0.76, 0), (0.83, 11), (0.93, -4), (1, 0),
                    (1.07, -12), (1.16, 0), (1.22, 12), (1.3, -10), (1.38, 8), (CrackTime, 0),
                ],
                Scale = [(0, 0.8), (1, 0.95), (CrackTime, 1.12, Ease.InQuad)],
            },
            new(Glow) { Scale = [(0, 0.6), (CrackTime, 2, Ease.InCubic)] },
        ],
    };

    /// <summary>For as long as the answer is late.</summary>
    private static readonly Clip Tremble = new("Tremble", 0.24)
    {
        End = ClipEnd.Loop,
        Parts = [new(Egg) { Rotation = [(0, 0), (0.06, 4), (0.18, -4), (0.24, 0)], Scale = [(0, 1.12)] }, new(Glow) { Scale = [(0, 2)] }],
    };

    /// <summary>
    /// The monster grows and hops, landing at 0.9 seconds, while the greeting stays at scale 0
    /// until 0.55 and is full size at the landing. The glow starts at 2, where Shake and Tremble
    /// leave it. OnMonsterAppeared is called by name at 0.1 seconds, so it must keep a signature
    /// that the clip can call.
    /// </summary>
    private static readonly Clip Hatch = new("Hatch", 1.1)
    {
        Parts =
        [
            new(Monster)
            {
                Scale = [(0, 0.3), (0.45, 1, Ease.OutBack)],
                Position = [(0, 0, 0), (0.28, 0, 70, Ease.OutQuad), (0.9, 0, 0, Ease.OutBounce)],
            },
            new(Greeting) { Scale = [(0, 0), (0.55, 0), (0.9, 1, Ease.OutBack)] },
            new(Glow) { Scale = [(0, 2), (1.1, 1.2)] },
        ],
        Calls = [(0.1, nameof(OnMonsterAppeared))],
    };

    /// <summary>
    /// Fades the whole window, as its part names no object. Present subtracts its length from the
    /// lifetime: 6 - 1.45 - 0.25 leaves 4.3 seconds from the start of Hatch. The next Shake raises
    /// the alpha from 0 again.
    /// </summary>
    private static readonly Clip Leave = new("Leave", 0.25) { Parts = [new() { Alpha = [(0, 1), (0.25, 0, Ease.InQuad)] }] };

    public static UIObject Build(out UIEggOpeningWindow window)
    {
        // The preview image is created here because it goes into the tree as a component; its
        // texture is set in OnWake.
        window = new() { _monsterViewImage = new() { TakesHits = false } };
        return new UIObject(nameof(UIEggOpeningWindow), Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Popups }, new HitArea(), new GroupFader(), window._motion, window],
            Children =
            [
                Sunburst.Build(RewardEffects.LightReach),
                RewardEffects.BuildGlow().Named(Glow),
                RewardEffects.BuildTwinkles(),
                Widgets.Picture(Place.Centre(0, 30, 640, 640) with { Pivot = new(0.5f, 0.1f) }, out window._eggImage).Named(Egg),
                window._hatchling = new("Hatchling", Place.Fill)
                {
                    Children =
                    [
                        RewardEffects.BuildBurst("star", "heart"),
                        new UIObject("Monster", MonsterPlace)
                        {
                            Children =
                            [
                                StandingMonsterFace.BuildShadow(MonsterPlace),
                                new UIObject("Preview", Place.Centre(PreviewSize, PreviewSize)) { Components = [window._monsterViewImage] },
                            ],
                        },
                        Widgets.Value(Place.Top(0, 860, 1600, 130), out window._rewardText, 96).Named("Greeting"),
                    ],
                },
            ],
        }.Inactive();
    }
}
