using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The movements of windows, lists and signs, to be played by a <see cref="ClipPlayer"/> on what moves.</summary>
public static class Motions
{
    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip PopupOpen = new("PopupOpen", 0.25)
    {
        Parts = [new() { Scale = [(0, 0.85), (0.25, 1, Ease.OutBack)], Alpha = [(0, 0), (0.1, 1)] }],
    };

    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip PopupClose = new("PopupClose", 0.15)
    {
        Parts = [new() { Scale = [(0, 1), (0.15, 0.92, Ease.InQuad)], Alpha = [(0, 1), (0.15, 0, Ease.InQuad)] }],
    };

    /// <summary>A page comes in from its tab's right. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip FromRight = Slide("FromRight", 60);

    public static readonly Clip FromLeft = Slide("FromLeft", -60);

    /// <summary>A row or card comes in. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip Enter = new("Enter", 0.2)
    {
        Parts = [new() { Position = [(0, 0, -40), (0.2, 0, 0, Ease.OutCubic)], Alpha = [(0, 0), (0.2, 1, Ease.OutCubic)] }],
    };

    /// <summary>A line of news, until it is gone. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip Toast = new("Toast", 2.4)
    {
        Parts = [new() { Position = [(0, 0, -60), (0.2, 0, 0, Ease.OutBack)], Alpha = [(0, 0), (0.2, 1), (2.2, 1), (2.4, 0)] }],
    };

    /// <summary>A damage number, until it is gone. A critical one has a scale of 1.3 by itself. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip Damage = new("Damage", 2)
    {
        Parts =
        [
            new()
            {
                Scale = [(0, 0.4), (0.12, 1.15), (0.22, 1, Ease.OutBack)],
                Position = [(0, 0, 0), (2, 0, 140, Ease.OutCubic)],
                Alpha = [(0, 1), (1.5, 1), (2, 0)],
            },
        ],
    };

    /// <summary>A chest is ready.</summary>
    public static readonly Clip Hop = new("Hop", 2)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Position = [(0, 0, 0), (0.12, 0, 8, Ease.OutQuad), (0.42, 0, 0, Ease.OutBounce)] }],
    };

    /// <summary>Sends something in an arc to another thing: a coin to its counter.</summary>
    public static Tween Fly(UIObject item, UIObject target)
    {
        const float time = 0.7f;
        const float height = 160;
        var start = item.GetScreenPosition();
        var end = target.GetScreenPosition();
        return item.Tween(time, share => item.SetScreenPosition(Vector2.Lerp(start, end, share) + new Vector2(0, 4 * height * share * (1 - share))), Ease.InOutQuad);
    }

    private static Clip Slide(string name, float way) => new(name, 0.2)
    {
        Parts = [new() { Position = [(0, way, 0), (0.2, 0, 0, Ease.OutCubic)], Alpha = [(0, 0), (0.2, 1, Ease.OutCubic)] }],
    };
}
