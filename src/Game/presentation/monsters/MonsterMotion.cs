using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// How all monsters move. The clips move the child "Sprite", which is held at its feet; z leads to the opponent.
/// Drawings from the front and from behind look to opposite sides, so they lean in opposite directions.
/// </summary>
public static partial class MonsterMotion
{
    /// <summary>While it is set, an animation that was played by name overrides the flags of the states.</summary>
    public const string CustomFlag = "CustomAnimPlaying";

    public const string SpeedParameter = "SpeedMultiplier";

    /// <summary>Begins the name of a clip's moment that plays a sound; the sound's name follows an underscore.</summary>
    public const string SoundMarker = "PlaySound";

    /// <summary>The postures in which it does whatever else it does. Both last until the other is played.</summary>
    public const string Awake = "Awake";
    public const string Asleep = "Asleep";

    private const int PostureLayer = 2;
    private const float PostureBlend = 0.4f;

    public static readonly string[] StateFlags = ["Dead", "Spawn", "Cast", "Move", "Attack", "Change", "Retreat", "Idle"];

    /// <summary>States that outlast their clips. The monster does something else until they end.</summary>
    private static readonly string[] BriefStates = ["Spawn", "Attack"];

    public static readonly AnimatorController Front = Create(forward: 1);

    public static readonly AnimatorController Back = Create(forward: -1);

    /// <summary>Whether it sleeps or lies knocked out.</summary>
    public static bool IsUnconscious(Animator animator) =>
        animator.GetState().Name == "Dead" || animator.GetState(PostureLayer).Name == Asleep;

    /// <param name="forward">+1 where leaning forward is counter-clockwise, else −1.</param>
    private static AnimatorController Create(int forward) => new(
        new AnimatorLayer
        {
            States =
            [
                State(Idle(forward), blend: 0.15f),
                State(Spawn(forward)),
                State(Cast(forward), blend: 0.15f),
                State(Move(forward), blend: 0.06f),
                State(Attack(forward), blend: 0.05f),
                State(Change(forward), blend: 0.08f),
                State(Retreat(forward), blend: 0.08f),
                State(Dead(forward), blend: 0.05f),
                State(Recolor(forward), blend: 0.1f),
                State(GetRest("Spawn"), WarmUp(forward), blend: 0.1f),
                State(GetRest("Attack"), Idle(forward), blend: 0.15f),
            ],
            // Without any flag, as in the menu, a monster comes back to rest.
            Transitions =
            [
                .. BriefStates.SelectMany(CreateRest),
                .. StateFlags.Select(flag => new AnimatorTransition(flag) { If = flag, Unless = CustomFlag }),
                new("Idle") { Unless = CustomFlag },
            ],
        },
        new AnimatorLayer
        {
            States = [new("Unhurt"), new("Damage", Damage())],
            Transitions = [new("Unhurt") { From = "Damage", AtEnd = true }],
        },
        new AnimatorLayer { States = [new(Awake) { Blend = PostureBlend }, new(Asleep, Slump(forward)) { Blend = PostureBlend }] },
        CreateGestures(forward));

    private static string GetRest(string state) => state + "Rest";

    private static AnimatorTransition[] CreateRest(string state) =>
    [
        new(GetRest(state)) { From = state, If = state, Unless = CustomFlag, AtEnd = true },
        new(GetRest(state)) { From = GetRest(state), If = state, Unless = CustomFlag },
    ];

    private static AnimatorState State(Clip clip, float blend = 0) => State(clip.Name, clip, blend);

    private static AnimatorState State(string name, Clip clip, float blend) =>
        new(name, clip) { SpeedParameter = SpeedParameter, Blend = blend };

    private static ClipCall Sound(double time, string name) =>
        new(time, nameof(AnimationEventListener.OnAnimationEventProduced), $"{SoundMarker}_{name}");

    /// <summary>Breathes in slowly, out faster, and rests a moment.</summary>
    private static Clip Idle(int forward) => new("Idle", 1.2)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new("Sprite")
            {
                Scale = [(0, 1.015, 0.982), (0.55, 0.98, 1.035), (1.0, 1.018, 0.978), (1.2, 1.015, 0.982)],
                Rotation = [(0, forward * 0.5), (0.65, forward * -1), (1.2, forward * 0.5)],
            },
        ],
    };

    /// <summary>Drops in, lands with a squash, hops once and settles.</summary>
    private static Clip Spawn(int forward) => new("Spawn", 0.8)
    {
        Calls = [Sound(0.02, "Spawn"), Sound(0.45, MonsterAudio.Cry)],
        Parts =
        [
            new("Sprite")
            {
                Position = [(0, 0, 3.4), (0.24, 0, 0, Ease.InQuad), (0.33, 0, 0), (0.45, 0, 0.42, Ease.OutQuad), (0.57, 0, 0, Ease.InQuad)],
                Scale =
                [
                    (0, 0.8, 1.2), (0.24, 0.84, 1.22), (0.29, 1.32, 0.66, Ease.OutQuad), (0.4, 0.9, 1.13), (0.57, 0.97, 1.04),
                    (0.62, 1.12, 0.87, Ease.OutQuad), (0.71, 0.97, 1.04), (0.8, 1, 1),
                ],
                Rotation = [(0, forward * -6), (0.24, 0), (0.33, 0), (0.45, forward * 5, Ease.OutQuad), (0.57, 0, Ease.InQuad)],
                Alpha = [(0, 0), (0.1, 1, Ease.OutQuad)],
            },
            new("Shadow") { Scale = [(0, 0.35), (0.24, 1, Ease.InQuad), (0.33, 1), (0.45, 0.8, Ease.OutQuad), (0.57, 1, Ease.InQuad)] },
        ],
    };

    /// <summary>Hops twice, the second time higher, and leans towards the opponent until it may fight.</summary>
    private static Clip WarmUp(int forward) => new("WarmUp", 1.7)
    {
        Parts =
        [
            new("Sprite")
            {
                Position =
                [
                    (0.3, 0, 0), (0.44, 0, 0.25, Ease.OutQuad), (0.58, 0, 0, Ease.InQuad),
                    (0.66, 0, 0), (0.82, 0, 0.42, Ease.OutQuad), (0.98, 0, 0, Ease.InQuad),
                ],
                Scale =
                [
                    (0, 1, 1), (0.28, 1.1, 0.88), (0.4, 0.94, 1.1, Ease.OutQuad), (0.58, 0.98, 1.03), (0.65, 1.12, 0.86, Ease.OutQuad),
                    (0.78, 0.91, 1.14), (0.98, 0.97, 1.04), (1.04, 1.13, 0.86, Ease.OutQuad), (1.2, 0.97, 1.04), (1.7, 1, 1),
                ],
                Rotation =
                [
                    (0.3, 0), (0.44, forward * -4, Ease.OutQuad), (0.58, 0, Ease.InQuad), (0.82, forward * 5, Ease.OutQuad),
                    (0.98, 0, Ease.InQuad), (1.2, forward * 8, Ease.OutQuad), (1.45, forward * 8), (1.7, 0),
                ],
            },
            new("Shadow")
            {
                Scale =
                [
                    (0.3, 1), (0.44, 0.88, Ease.OutQuad), (0.58, 1, Ease.InQuad),
                    (0.66, 1), (0.82, 0.8, Ease.OutQuad), (0.98, 1, Ease.InQuad),
                ],
            },
        ],
    };

    /// <summary>Leans back, low and wide, and trembles with what is about to burst out.</summary>
    private static Clip Cast(int forward) => new("Cast", 0.6)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new("Sprite")
            {
                Position =
                [
                    (0, 0, 0, -0.1), (0.05, 0.035, 0, -0.1), (0.11, -0.025, 0, -0.11), (0.16, 0.03, 0, -0.12),
                    (0.23, -0.04, 0, -0.13), (0.28, 0.03, 0, -0.14), (0.34, -0.045, 0, -0.14), (0.39, 0.045, 0, -0.14),
                    (0.45, -0.035, 0, -0.13), (0.5, 0.03, 0, -0.12), (0.55, -0.02, 0, -0.11), (0.6, 0, 0, -0.1),
                ],
                Scale = [(0, 1.04, 0.96), (0.36, 1.09, 0.9), (0.6, 1.04, 0.96)],
                Rotation = [(0, forward * -5), (0.36, forward * -8), (0.6, forward * -5)],
            },
        ],
    };

    /// <summary>Throws itself forward from a low crouch, again and again.</summary>
    private static Clip Move(int forward) => new("Move", 0.3)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new("Sprite")
            {
                Scale = [(0, 1.08, 0.91), (0.1, 0.9, 1.13, Ease.OutQuad), (0.22, 0.95, 1.06), (0.3, 1.08, 0.91, Ease.InQuad)],
                Rotation = [(0, forward * 4), (0.1, forward * 13, Ease.OutQuad), (0.3, forward * 4)],
            },
        ],
    };

    /// <summary>Winds up, strikes at half time, and swings back past its place.</summary>
    private static Clip Attack(int forward) => new("Attack", 0.5)
    {
        Parts =
        [
            new("Sprite")
            {
                Position =
                [
                    (0, 0, 0, 0), (0.15, 0, 0, -0.35, Ease.OutQuad), (0.25, 0, 0.12, 0.9, Ease.InCubic),
                    (0.3, 0, 0, 0.95, Ease.OutQuad), (0.5, 0, 0, 0),
                ],
                Scale =
                [
                    (0, 1, 1), (0.15, 1.14, 0.84, Ease.OutQuad), (0.23, 0.82, 1.24, Ease.InQuad),
                    (0.29, 1.16, 0.86, Ease.OutQuad), (0.4, 0.97, 1.04), (0.5, 1, 1),
                ],
                Rotation =
                [
                    (0, 0), (0.15, forward * -13, Ease.OutQuad), (0.25, forward * 20, Ease.InCubic),
                    (0.3, forward * 16), (0.42, forward * -3), (0.5, 0),
                ],
            },
            new("Shadow")
            {
                Position =
                [
                    (0, 0, 0, 0), (0.15, 0, 0, -0.35, Ease.OutQuad), (0.25, 0, 0, 0.9, Ease.InCubic),
                    (0.3, 0, 0, 0.95), (0.5, 0, 0, 0),
                ],
            },
        ],
    };

    /// <summary>Sinks small and fidgets, still in reach of blows, until it slips away at the end of the usual time of a change.</summary>
    private static Clip Change(int forward) => new("Change", 2.2)
    {
        Parts =
        [
            new("Sprite")
            {
                Position =
                [
                    (0, 0, 0), (0.18, 0, 0.1, Ease.OutQuad), (0.45, 0, -0.05, Ease.InQuad), (0.6, 0, 0),
                    (1.85, 0, 0), (2, 0, 0.35, Ease.OutQuad), (2.2, 0, 0, Ease.InQuad),
                ],
                Scale =
                [
                    (0, 1, 1), (0.18, 0.92, 1.12, Ease.OutQuad), (0.45, 0.7, 0.5, Ease.InQuad),
                    (0.6, 0.62, 0.58), (0.9, 0.58, 0.64), (1.2, 0.64, 0.56),
                    (1.5, 0.58, 0.64), (1.85, 0.72, 0.48), (2, 0.5, 0.78, Ease.OutQuad), (2.2, 0.03, 0.03, Ease.InQuad),
                ],
                Rotation =
                [
                    (0, 0), (0.18, forward * -4), (0.6, forward * 5), (0.9, forward * -5), (1.2, forward * 5),
                    (1.5, forward * -5), (1.85, 0), (2.2, forward * 14),
                ],
            },
            new("Shadow") { Scale = [(0.18, 1), (0.45, 0.65, Ease.InQuad), (2, 0.65), (2.2, 0.03, Ease.InQuad)] },
        ],
    };

    /// <summary>Stretches once more and is gone into the ground.</summary>
    private static Clip Retreat(int forward) => new("Retreat", 0.6)
    {
        Parts =
        [
            new("Sprite")
            {
                Position = [(0, 0, 0), (0.2, 0, 0.15, Ease.OutQuad), (0.6, 0, -0.2, Ease.InQuad)],
                Scale = [(0, 1, 1), (0.2, 0.88, 1.16, Ease.OutQuad), (0.5, 0.3, 0.45, Ease.InQuad), (0.6, 0.05, 0.05, Ease.Linear)],
                Rotation = [(0, 0), (0.2, forward * -6), (0.6, forward * 14, Ease.InQuad)],
            },
            new("Shadow") { Scale = [(0.2, 1), (0.6, 0.05, Ease.InQuad)] },
        ],
    };

    /// <summary>Is thrown back, topples over, bounces once and lies there, half faded.</summary>
    private static Clip Dead(int forward) => new("Dead", 0.8)
    {
        Parts =
        [
            new("Sprite")
            {
                Position =
                [
                    (0, 0, 0), (0.14, 0.1, 0.3, Ease.OutQuad), (0.42, 0.9, 0.95, Ease.InQuad),
                    (0.52, 0.95, 1.1, Ease.OutQuad), (0.62, 1, 0.95, Ease.InQuad),
                ],
                Scale =
                [
                    (0, 1.1, 0.9), (0.14, 0.92, 1.08, Ease.OutQuad), (0.42, 1, 1), (0.46, 0.86, 1.08, Ease.OutQuad),
                    (0.56, 1.02, 0.99), (0.66, 0.96, 1.02), (0.74, 1, 1),
                ],
                Rotation =
                [
                    (0, 0), (0.14, forward * -12, Ease.OutQuad), (0.42, forward * -84, Ease.InQuad),
                    (0.52, forward * -78, Ease.OutQuad), (0.62, forward * -84, Ease.InQuad),
                ],
                Alpha = [(0.45, 1), (0.8, 0.55)],
            },
        ],
    };

    /// <summary>Puffs itself up to show its new colours.</summary>
    private static Clip Recolor(int forward) => new("Recolor", 1)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new("Sprite")
            {
                Position = [(0.2, 0, 0), (0.36, 0, 0.22, Ease.OutQuad), (0.52, 0, 0, Ease.InQuad)],
                Scale =
                [
                    (0, 1, 1), (0.2, 1.1, 0.86), (0.34, 0.93, 1.14, Ease.OutQuad), (0.52, 0.98, 1.04),
                    (0.58, 1.1, 0.9, Ease.OutQuad), (0.76, 0.98, 1.03), (1, 1, 1),
                ],
                Rotation = [(0.2, 0), (0.36, forward * 4, Ease.OutQuad), (0.52, forward * -3), (0.76, forward * 1.5), (1, 0)],
            },
        ],
    };

    /// <summary>Hangs its head.</summary>
    private static Clip Slump(int forward) => new("Slump", 1)
    {
        Parts = [new("Sprite") { Scale = [(0, 1.05, 0.92)], Rotation = [(0, forward * 10)] }],
    };

    /// <summary>A short shake over whatever else it does.</summary>
    private static Clip Damage() => new("Damage", 0.25)
    {
        Parts =
        [
            new("Sprite")
            {
                Position = [(0, 0.16, 0), (0.05, -0.14, 0), (0.1, 0.1, 0), (0.15, -0.07, 0), (0.2, 0.03, 0), (0.25, 0, 0)],
                Scale = [(0, 1.1, 0.9), (0.12, 0.96, 1.04), (0.25, 1, 1)],
                Whiteness = [(0, 0.85), (0.03, 0.85), (0.16, 0, Ease.OutQuad)],
            },
        ],
    };
}
