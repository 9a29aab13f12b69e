using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The movements of the narrator, the hands and what they point at.</summary>
public static class TutorialMotions
{
    /// <summary>The pulse that invites a tap.</summary>
    public static readonly Clip ClickMe = new("ClickMe", 0.8)
    {
        Parts = [new() { Scale = [(0, 1), (0.4, 1.09, Ease.InOutSine), (0.8, 1, Ease.InOutSine)] }],
    };

    public static readonly Clip NarratorIn = new("NarratorIn", 0.3)
    {
        Parts = [new() { Position = [(0, 0, -220), (0.3, 0, 0, Ease.OutBack)], Alpha = [(0, 0), (0.15, 1, Ease.OutQuad)] }],
    };

    public static readonly Clip NarratorOut = new("NarratorOut", 0.2)
    {
        Parts = [new() { Position = [(0, 0, 0), (0.2, 0, -160, Ease.InQuad)], Alpha = [(0, 1), (0.2, 0, Ease.InQuad)] }],
    };

    public static readonly Clip Breathe = new("Breathe", 2.4)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Scale = [(0, 1, 1), (1.2, 0.994, 1.012, Ease.InOutSine), (2.4, 1, 1, Ease.InOutSine)] }],
    };

    public static readonly Clip PopIn = new("PopIn", 0.2) { Parts = [new() { Scale = [(0, 0.8), (0.2, 1, Ease.OutBack)] }] };

    /// <summary>The arrow that asks for a tap.</summary>
    public static readonly Clip Nod = new("Nod", 0.8)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Position = [(0, 0, 0), (0.4, 10, 0, Ease.InOutSine), (0.8, 0, 0, Ease.InOutSine)] }],
    };

    /// <summary>In time with <see cref="ClickMe"/>.</summary>
    public static readonly Clip Tap = new("Tap", 0.8)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Position = [(0, 20, 6), (0.4, 44, 34, Ease.InOutSine), (0.8, 20, 6, Ease.InOutSine)] }],
    };

    /// <summary>The hand closes on a bench card, carries it up into the arena and lets go.</summary>
    public static readonly Clip Drag = new("Drag", 1.8)
    {
        End = ClipEnd.Loop,
        Parts =
        [
            new()
            {
                Position = [(0, 0, 0), (0.45, 0, 0), (1.3, -170, 360, Ease.InOutSine)],
                Scale = [(0, 1.25), (0.3, 1, Ease.OutQuad), (1.35, 1), (1.6, 1.2, Ease.OutQuad)],
                Alpha = [(0, 0), (0.15, 1), (1.45, 1), (1.7, 0)],
            },
        ],
    };
}
