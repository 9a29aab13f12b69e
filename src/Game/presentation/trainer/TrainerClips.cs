using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How the trainer moves. The body's paths begin at the avatar, those of the face at the bone "Face".</summary>
public static class TrainerClips
{
    private const string Hips = "Armature/Root/Hips";
    private const string Chest = Hips + "/Spine/Chest";
    private const string Head = Chest + "/Head";
    private const double Loop = 3.2;

    public static AnimatorController Body { get; } = Controller(0.25f,
        new("Idle", Loop)
        {
            End = ClipEnd.Loop,
            Parts =
            [
                .. Standing(),
                new(Head) { Rotation = Swing((-2, 0, -3), (1, 0, 2)) },
                new(Chest + "/RightArm") { Rotation = Swing((0, 0, -9), (0, 0, -5)) },
                new(Chest + "/RightArm/RightForearm") { Rotation = Swing((-22, 0, -6), (-16, 0, -4)) },
            ],
        },
        new("Wave", Loop)
        {
            End = ClipEnd.Loop,
            Parts =
            [
                .. Standing(),
                new(Head) { Rotation = Swing((-3, 0, 7), (-1, 0, 4)) },
                new(Chest + "/RightArm") { Rotation = Swing((0, 8, 64), (0, 8, 61)) },
                new(Chest + "/RightArm/RightForearm") { Rotation = Swing((0, 0, 44), (0, 0, 18), times: 4) },
                new(Chest + "/RightArm/RightForearm/RightHand") { Rotation = Swing((0, 0, 14), (0, 0, -10), times: 4) },
            ],
        });

    public static AnimatorController Face { get; } = Controller(0,
        new("Calm", Loop) { End = ClipEnd.Loop, Parts = [.. Blink("Left"), .. Blink("Right")] },
        new("Happy", Loop)
        {
            End = ClipEnd.Loop,
            Parts = [.. Beam("Left"), .. Beam("Right"), Brow("Left", 0.008, 0), Brow("Right", 0.008, 0)],
        },
        new("Worried", Loop)
        {
            End = ClipEnd.Loop,
            Parts =
            [
                .. Blink("Left"), .. Blink("Right"), Brow("Left", 0.012, 17), Brow("Right", 0.012, -17),
                new("Smile") { Position = [(0, 0, 0.05, -0.1)] },
                new("Frown") { Position = [(0, 0, -0.05, 0.1)] },
            ],
        });

    private static AnimatorController Controller(float blend, params Clip[] clips) =>
        new(new AnimatorLayer { States = [.. clips.Select(clip => new AnimatorState(clip.Name, clip) { Blend = blend })] });

    /// <summary>Breathing, with the wind in hair and scarf.</summary>
    private static ClipPart[] Standing() =>
    [
        new(Hips + "/Spine") { Position = Swing((0, 0, 0), (0, -0.012, 0), times: 2), Rotation = Swing((-2, 0, 1.5), (0, 0, -1.5)) },
        new(Hips + "/LeftLeg") { Rotation = [(0, 0, -6, -2)] },
        new(Hips + "/RightLeg") { Rotation = [(0, 0, 6, 2)] },
        new(Chest + "/LeftArm") { Rotation = Swing((0, 0, 9), (0, 0, 5)) },
        new(Chest + "/LeftArm/LeftForearm") { Rotation = Swing((-22, 0, 6), (-16, 0, 4)) },
        new(Chest + "/Scarf") { Rotation = Swing((0, 6, 5), (0, -8, -6), times: 3) },
        new(Head + "/Hair") { Rotation = Swing((2, 0, 3), (0, 0, -3)) },
    ];

    private static ClipPart[] Blink(string side) =>
    [
        new(Eye(side, "Open"), isOptional: true) { Active = [(0, true), (2.6, false), (2.72, true)] },
        new(Eye(side, "Shut"), isOptional: true) { Active = [(0, false), (2.6, true), (2.72, false)] },
    ];

    private static ClipPart[] Beam(string side) =>
    [
        new(Eye(side, "Open"), isOptional: true) { Active = [(0, false)] },
        new(Eye(side, "Glad"), isOptional: true) { Active = [(0, true)] },
    ];

    private static ClipPart Brow(string side, double lift, double tilt) =>
        new("Eyebrows/" + side, isOptional: true) { Position = [(0, 0, lift, 0.004)], Rotation = [(0, tilt)] };

    private static string Eye(string side, string state) => $"Eyes/{side}EyeLocation/AgePivot/{state}";

    private static ClipKey[] Swing((double X, double Y, double Z) there, (double X, double Y, double Z) back, int times = 1) =>
    [
        .. Enumerable.Range(0, 2 * times + 1).Select(ClipKey (i) =>
        {
            var (x, y, z) = i % 2 == 0 ? there : back;
            return (Loop * i / (2 * times), x, y, z);
        }),
    ];
}
