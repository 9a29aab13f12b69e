using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The movements of the battle's HUD. All but <see cref="Pop"/> need a <see cref="GroupFader"/>.</summary>
public static class BattleMotions
{
    public static readonly Clip FromAbove = Enter("FromAbove", 80);

    public static readonly Clip FromBelow = Enter("FromBelow", -160);

    public static readonly Clip Pop = Motions.Pop(0.25);

    public static readonly Clip CompletedFlash = new("CompletedFlash", 0.3)
    {
        Parts = [new() { Alpha = [(0, 0.8), (0.3, 0, Ease.OutQuad)] }],
    };

    /// <summary>Shakes, stays to be read, and goes.</summary>
    public static readonly Clip Interrupted = new("Interrupted", 1.2)
    {
        Parts =
        [
            new()
            {
                Position = [(0, 0, 0), (0.05, -14, 0), (0.12, 11, 0), (0.19, -7, 0), (0.26, 3, 0), (0.32, 0, 0)],
                Alpha = [(0, 1), (0.95, 1), (1.2, 0, Ease.InQuad)],
            },
        ],
    };

    /// <summary>Stamps down on a fallen monster, and is gone before the next one comes.</summary>
    public static readonly Clip KnockOut = new("KnockOut", 1.8)
    {
        Parts =
        [
            new()
            {
                Scale = [(0, 2), (0.25, 1, Ease.OutBack)],
                Rotation = [(0, 20), (0.25, -8, Ease.OutBack)],
                Alpha = [(0, 0), (0.1, 1), (1.5, 1), (1.8, 0, Ease.InQuad)],
            },
        ],
    };

    private static Clip Enter(string name, float height) => new(name, 0.3)
    {
        Parts = [new() { Position = [(0, 0, height), (0.3, 0, 0, Ease.OutCubic)], Alpha = [(0, 0), (0.2, 1, Ease.OutQuad)] }],
    };
}
