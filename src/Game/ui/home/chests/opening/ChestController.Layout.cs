/*
 * Defines how the chest moves and registers a template for each kind of chest. Motion plays Spawn,
 * then Waiting in a loop until ReadyToOpen is set, then Opening and Opened; Touch adds a hop and
 * leads back to Opened. The clips reach the chest in two ways: they move the children that Build
 * names Body and Glow, and they call this class's AnimationEvent methods at set times. Times in
 * keys and calls belong together, so a change to one often needs the other.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ChestController
{
    /// <summary>
    /// The clips find their target by this name, so Build has to give it to the picture.
    /// </summary>
    private const string Body = "Body";
    private const string Glow = "Glow";
    private const string OpenPictures = "Art/ChestsOpen/";
    /// <summary>
    /// Kinds are numbered from 1, as chest_1 to chest_6. Each needs a closed picture in Art/Chests/
    /// and an open one under OpenPictures.
    /// </summary>
    private const int ChestKinds = 6;

    private static readonly Clip Spawn = new("Spawn", 0.6)
    {
        Parts =
        [
            new(Body)
            {
                // Drops from 1000 to the ground in 0.26 s, stretched, and is squashed flat at
                // 0.33, just after landing.
                Position = [(0, 0, 1000), (0.26, 0, 0, Ease.InQuad)],
                Scale = [(0, 0.9, 1.15), (0.26, 0.9, 1.15), (0.33, 1.2, 0.76, Ease.OutQuad), (0.46, 0.96, 1.05), (0.6, 1, 1)],
            },
        ],
        Calls = [(0.19, nameof(AnimationEvent_OnChestSpawn))],
    };

    /// <summary>Until the back end has answered.</summary>
    private static readonly Clip Waiting = new("Waiting", 0.7)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new(Body)
            {
                // The hop lands at 0.42, which is also the time of the bounce call. The first and
                // last keys are alike, so the loop has no jump.
                Position = [(0, 0, 0), (0.1, 0, 0), (0.26, 0, 50, Ease.OutQuad), (0.42, 0, 0, Ease.InQuad)],
                Scale = [(0, 1, 1), (0.1, 1.06, 0.92), (0.22, 0.96, 1.05), (0.42, 1, 1), (0.48, 1.07, 0.92), (0.62, 1, 1)],
            },
        ],
        Calls = [(0.42, nameof(AnimationEvent_OnBounce))],
    };

    /// <summary>
    /// Two hops, a rattle in growing light, and the lid flies up. The opening sound has its chord 0.32 s after its start.
    /// </summary>
    private static readonly Clip Opening = new("Opening", 1.65)
    {
        Parts =
        [
            new(Body)
            {
                // The hops land at 0.26, 0.64 and 1.45, and the first two have a bounce call at
                // the same time. The third starts at 1.12, when the glow is largest and the lid
                // flies up. The opening sound is called at 0.8, so its chord falls on 0.8 + 0.32 =
                // 1.12, too. Move one of these and the others must follow.
                Position =
                [
                    (0, 0, 0), (0.13, 0, 40, Ease.OutQuad), (0.26, 0, 0, Ease.InQuad),
                    (0.34, 0, 0), (0.49, 0, 80, Ease.OutQuad), (0.64, 0, 0, Ease.InQuad),
                    (1.12, 0, 0), (1.27, 0, 70, Ease.OutQuad), (1.45, 0, 0, Ease.InQuad),
                ],
                Rotation =
                [
                    (0, 0), (0.13, 5), (0.26, 0), (0.34, 0), (0.49, -8), (0.64, 0),
                    (0.76, 0), (0.82, 3), (0.88, -3), (0.94, 4), (1, -4), (1.06, 4), (1.12, 0),
                ],
                Scale =
                [
                    (0, 1, 1), (0.26, 1, 1), (0.31, 1.07, 0.92), (0.42, 0.96, 1.06), (0.64, 1, 1), (0.7, 1.1, 0.88), (0.78, 1.03, 0.97),
                    (1.12, 1.16, 0.78), (1.2, 0.92, 1.16, Ease.OutQuad), (1.45, 1, 1), (1.52, 1.06, 0.94), (1.65, 1, 1),
                ],
            },
            new(Glow) { Scale = [(0, 1), (0.6, 1.2), (1.12, 2.2, Ease.InQuad), (1.65, 1)] },
        ],
        Calls =
        [
            (0.26, nameof(AnimationEvent_OnBounce)),
            (0.64, nameof(AnimationEvent_OnBounce)),
            (0.8, nameof(AnimationEvent_OnChestOpen)),
            (1.12, nameof(AnimationEvent_OnLidFliesUp)),
            (1.5, nameof(AnimationEvent_OnChestOpenFinished)),
        ],
    };

    /// <summary>
    /// Starts and ends at scale 1, where Opening leaves both parts, so neither the change of clip
    /// nor the loop shows a jump.
    /// </summary>
    private static readonly Clip Opened = new("Opened", 2.4)
    {
        End = ClipEnd.Loop,
        Parts = [new(Body) { Scale = [(0, 1, 1), (1.2, 0.99, 1.02), (2.4, 1, 1)] }, new(Glow) { Scale = [(0, 1), (1.2, 1.15), (2.4, 1)] }],
    };

    /// <summary>
    /// Begins and ends at the resting scale, since Opened comes before and after it.
    /// </summary>
    private static readonly Clip Touched = new("Touched", 0.45)
    {
        Parts = [new(Body) { Scale = [(0, 1, 1), (0.12, 1.1, 0.86), (0.26, 0.94, 1.1, Ease.OutQuad), (0.45, 1, 1)] }],
    };

    /// <summary>
    /// Two transitions leave Spawn at its end, and the one that needs ReadyToOpen stands before the
    /// unconditional one, so that an early answer skips Waiting. Waiting itself is left without
    /// AtEnd, possibly in the middle of a hop, which the blend into Opening smooths over.
    /// </summary>
    private static readonly AnimatorController Motion = new(new AnimatorLayer
    {
        States =
        [
            new(Spawn.Name, Spawn),
            new(Waiting.Name, Waiting),
            new(Opening.Name, Opening) { Blend = 0.1f },
            new(Opened.Name, Opened),
            new(Touched.Name, Touched),
        ],
        Transitions =
        [
            new(Opening.Name) { From = Spawn.Name, If = ReadyToOpen, AtEnd = true },
            new(Waiting.Name) { From = Spawn.Name, AtEnd = true },
            new(Opening.Name) { From = Waiting.Name, If = ReadyToOpen },
            new(Opened.Name) { From = Opening.Name, AtEnd = true },
            new(Touched.Name) { From = Opened.Name, If = Touch },
            new(Opened.Name) { From = Touched.Name, AtEnd = true },
        ],
    });

    /// <summary>
    /// Must run before a chest prefab is asked for by its path. Each pass of the loop has its own
    /// sprite variable, so each template builds its own kind.
    /// </summary>
    public static void Register()
    {
        foreach (var sprite in Enumerable.Range(1, ChestKinds).Select(number => $"chest_{number}"))
            Assets.RegisterTemplate($"Prefabs/{sprite}.prefab", () => Build(sprite));
    }

    /// <summary>
    /// Starts with the closed picture and an inactive burst; AnimationEvent_OnLidFliesUp swaps in
    /// _openSprite and turns the burst on. The picture's pivot is at the middle of its lower edge,
    /// so squashing and stretching leave the chest standing on the ground.
    /// </summary>
    private static UIObject Build(string sprite)
    {
        var chest = new ChestController { _openSprite = Assets.Get<Sprite>(OpenPictures + sprite) };
        return new(sprite, Place.Fill)
        {
            Components = [chest, new Animator(Motion), new GroupFader()],
            Children =
            [
                RewardEffects.BuildGlow().Named(Glow),
                Widgets.Picture("Art/Chests/" + sprite, Place.Centre(0, -20, 720, 720) with { Pivot = new(0.5f, 0) }, out chest._picture)
                    .Named(Body),
                chest._burst = RewardEffects.BuildBurst("gold", "candy", "star").Inactive(),
            ],
        };
    }
}
