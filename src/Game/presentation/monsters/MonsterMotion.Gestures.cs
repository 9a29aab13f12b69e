/*
 * Builds the animator layer in which an idle monster cheers, laughs, pleads, flinches or stamps.
 * CreateGestures turns each clip into a state of the clip's name, and Create adds the layer after
 * those for states, damage and posture. A gesture begins when its name is played, and gives way to
 * NoGesture at its end or when a flag forbids it. Each clip ends in the resting pose, with scale 1
 * and no shift or turn, so the monster does not jump when the layer falls back. Lean angles are
 * multiplied by forward, which mirrors them for drawings from behind.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gestures: what a monster does when it has nothing else to do.</summary>
public static partial class MonsterMotion
{
    /// <summary>
    /// These names serve both as clip names and, through Gesture, as state names, so they are what
    /// a caller passes to PlayAnimation.
    /// </summary>
    public const string Cheer = "Cheer";
    public const string Laugh = "Laugh";
    public const string Plead = "Plead";
    public const string Flinch = "Flinch";
    public const string Stamp = "Stamp";

    /// <summary>
    /// Has no clip and so adds nothing to the pose. Playing it by name also breaks off a gesture,
    /// as a blow from a skill does.
    /// </summary>
    public const string NoGesture = "NoGesture";

    /// <summary>It is stunned or asleep.</summary>
    public const string HelplessFlag = "Helpless";

    /// <summary>
    /// Its clips add to those of the states. Any state but "Idle" ends a gesture and lets none begin, and so does <see cref="HelplessFlag"/>.
    /// </summary>
    private static AnimatorLayer CreateGestures(int forward) => new()
    {
        States =
        [
            new(NoGesture),
            Gesture(CreateCheer(forward)),
            Gesture(CreateLaugh(forward)),
            Gesture(CreatePlead(forward)),
            Gesture(CreateFlinch(forward)),
            Gesture(CreateStamp(forward)),
        ],
        Transitions =
        [
            .. StateFlags.Where(flag => flag != "Idle").Append(HelplessFlag).Select(flag => new AnimatorTransition(NoGesture) { If = flag }),
            new(NoGesture) { AtEnd = true },
        ],
    };

    /// <summary>
    /// Sets no SpeedParameter, unlike the states of the first layer, so SetAnimationSpeed leaves
    /// gestures at their own pace.
    /// </summary>
    private static AnimatorState Gesture(Clip clip) => new(clip.Name, clip) { Blend = 0.06f };

    /// <summary>Leaps for joy and wriggles in the air.</summary>
    private static Clip CreateCheer(int forward) => new(Cheer, 0.95)
    {
        Parts =
        [
            new("Sprite")
            {
                // Two leaps, the first to 0.95 and the second to 0.25. The shadow below uses the
                // same six times and shrinks with the height, to 0.7 and then 0.9; if a leap is
                // retimed, the shadow must follow. Rises are eased with OutQuad and falls with
                // InQuad, so that it slows towards the top and speeds up towards the ground.
                Position =
                [
                    (0.12, 0, 0), (0.32, 0, 0.95, Ease.OutQuad), (0.54, 0, 0, Ease.InQuad),
                    (0.62, 0, 0), (0.73, 0, 0.25, Ease.OutQuad), (0.84, 0, 0, Ease.InQuad),
                ],
                Scale =
                [
                    (0, 1, 1), (0.11, 1.16, 0.8, Ease.OutQuad), (0.2, 0.86, 1.2), (0.34, 1, 1), (0.54, 0.92, 1.12),
                    (0.6, 1.16, 0.82, Ease.OutQuad), (0.73, 0.97, 1.05), (0.84, 1, 1), (0.88, 1.06, 0.94, Ease.OutQuad), (0.95, 1, 1),
                ],
                Rotation =
                [
                    (0.12, 0), (0.22, forward * 14), (0.32, forward * -14), (0.42, forward * 14), (0.54, 0),
                    (0.62, 0), (0.73, forward * -7), (0.84, 0),
                ],
            },
            new("Shadow")
            {
                Scale = [(0.12, 1), (0.32, 0.7, Ease.OutQuad), (0.54, 1, Ease.InQuad), (0.62, 1), (0.73, 0.9, Ease.OutQuad), (0.84, 1, Ease.InQuad)],
            },
        ],
    };

    /// <summary>Throws itself back and shakes with laughter.</summary>
    private static Clip CreateLaugh(int forward) => new(Laugh, 1.1)
    {
        Parts =
        [
            new("Sprite")
            {
                // From 0.14 on it changes every 0.09 seconds between tall and broad, such as 0.92
                // by 1.13 and 1.11 by 0.87. Width grows as height shrinks, so it seems to keep its
                // bulk. The lean stays negative, which is backwards, until it straightens at the
                // end.
                Scale =
                [
                    (0, 1, 1), (0.14, 0.91, 1.14), (0.23, 1.11, 0.87), (0.32, 0.92, 1.13), (0.41, 1.11, 0.87), (0.5, 0.92, 1.13),
                    (0.59, 1.11, 0.87), (0.68, 0.93, 1.11), (0.77, 1.09, 0.9), (0.86, 0.96, 1.06), (1.1, 1, 1),
                ],
                Rotation =
                [
                    (0, 0), (0.14, forward * -20, Ease.OutQuad), (0.32, forward * -12), (0.5, forward * -22), (0.68, forward * -12),
                    (0.86, forward * -16), (1.1, 0),
                ],
            },
        ],
    };

    /// <summary>Makes itself small, leans forward and sways.</summary>
    private static Clip CreatePlead(int forward) => new(Plead, 1.2)
    {
        Parts =
        [
            new("Sprite")
            {
                // Here width and height both stay below 1 until the end, so it looks smaller and
                // not just squashed. The sway runs between 2 and 16 degrees and so never tips
                // backwards.
                Scale = [(0, 1, 1), (0.18, 0.9, 0.78, Ease.OutQuad), (0.55, 0.94, 0.82), (0.95, 0.9, 0.78), (1.2, 1, 1)],
                Rotation =
                [
                    (0, 0), (0.18, forward * 12, Ease.OutQuad), (0.38, forward * 2), (0.58, forward * 16), (0.78, forward * 2),
                    (0.95, forward * 12), (1.2, 0),
                ],
            },
        ],
    };

    /// <summary>Starts back in fright, and cowers for a moment.</summary>
    private static Clip CreateFlinch(int forward) => new(Flinch, 1)
    {
        Parts =
        [
            new("Sprite")
            {
                // These keys have a fourth number, z, which is negative away from the opponent. It
                // hops back, lands at -0.6 by 0.26, trembles sideways by 0.05 every 0.06 seconds,
                // and returns only from 0.7 on.
                Position =
                [
                    (0, 0, 0, 0), (0.12, 0, 0.45, -0.35, Ease.OutQuad), (0.26, 0, 0, -0.6, Ease.InQuad),
                    (0.34, 0.05, 0, -0.6), (0.4, -0.05, 0, -0.6), (0.46, 0.05, 0, -0.6), (0.52, -0.05, 0, -0.6),
                    (0.58, 0.05, 0, -0.6), (0.64, -0.05, 0, -0.6), (0.7, 0, 0, -0.6), (1, 0, 0, 0),
                ],
                Scale = [(0, 1, 1), (0.1, 0.8, 1.28, Ease.OutQuad), (0.3, 0.88, 0.74, Ease.InQuad), (0.7, 0.88, 0.76), (1, 1, 1)],
                Rotation = [(0, 0), (0.12, forward * -16, Ease.OutQuad), (0.3, forward * -8), (0.7, forward * -8), (1, 0)],
            },
        ],
    };

    /// <summary>Stamps with one foot after the other.</summary>
    private static Clip CreateStamp(int forward) => new(Stamp, 0.96)
    {
        Parts =
        [
            new("Sprite")
            {
                // Three stamps, 0.26 seconds apart, landing at 0.2, 0.46 and 0.72. Each squash in
                // Scale comes 0.04 or 0.05 seconds after its landing, so the two lists must be
                // retimed together. The last stamp is the highest, at 0.36, and has the deepest
                // squash, at 0.76. The lean changes sides with each lift: 18, -16, then 20
                // degrees.
                Position =
                [
                    (0, 0, 0), (0.12, 0, 0.28, Ease.OutQuad), (0.2, 0, 0, Ease.InQuad), (0.26, 0, 0),
                    (0.38, 0, 0.28, Ease.OutQuad), (0.46, 0, 0, Ease.InQuad), (0.52, 0, 0),
                    (0.64, 0, 0.36, Ease.OutQuad), (0.72, 0, 0, Ease.InQuad),
                ],
                Scale =
                [
                    (0, 1, 1), (0.12, 0.96, 1.06), (0.2, 1.02, 1), (0.24, 1.13, 0.82, Ease.OutQuad), (0.38, 0.96, 1.06), (0.46, 1.02, 1),
                    (0.5, 1.13, 0.82, Ease.OutQuad), (0.64, 0.95, 1.08), (0.72, 1.02, 1), (0.77, 1.18, 0.76, Ease.OutQuad), (0.96, 1, 1),
                ],
                Rotation =
                [
                    (0, 0), (0.12, forward * 18, Ease.OutQuad), (0.2, forward * 5, Ease.InQuad), (0.38, forward * -16, Ease.OutQuad),
                    (0.46, 0, Ease.InQuad), (0.64, forward * 20, Ease.OutQuad), (0.72, forward * 5, Ease.InQuad), (0.96, 0),
                ],
            },
        ],
    };
}
