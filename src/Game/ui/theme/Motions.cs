using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The movements of windows, lists and signs, to be played by a <see cref="ClipPlayer"/> on what moves.</summary>
public static class Motions
{
    /// <summary>The child of a popup that grows and shrinks, while the whole popup fades.</summary>
    public const string PopupBody = "Body";

    /// <summary>Length of <see cref="Press"/> a second: its release takes 0.18 s.</summary>
    public const float PressSpeed = 0.5f / 0.18f;

    /// <summary>Seconds after which a wait for an answer is shown. Most answers come sooner, and what showed it would only flicker.</summary>
    public const float WaitingDelay = 0.15f;

    /// <summary>How visible a page is at once. The one before it has gone, and an empty frame between them would flicker.</summary>
    public const float PageStart = 0.5f;

    /// <summary>A button's scale: down within 0.06 s and held until the middle, then back with a little overshoot.</summary>
    public static readonly Curve Press =
        new(new(0, 1, 0, -0.48f), new(0.167f, 0.96f), new(0.5f, 0.96f, 0, 0.35f), new(0.78f, 1.012f), new(1, 1));

    /// <summary>The height of a chest that is ready, over two seconds: it hops and bounces once.</summary>
    public static readonly Curve Hop =
        new(new(0, 0, 0, 260), new(0.06f, 8), new(0.12f, 0, -260, 130), new(0.15f, 2), new(0.18f, 0, -130), new(1, 0));

    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip PopupOpen = new("PopupOpen", 0.25)
    {
        Parts = [new() { Alpha = [(0, 0), (0.12, 1, Ease.OutQuad)] }, new(PopupBody) { Scale = [(0, 0.85), (0.25, 1, Ease.OutBack)] }],
    };

    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip PopupClose = new("PopupClose", 0.15)
    {
        Parts = [new() { Alpha = [(0, 1), (0.15, 0, Ease.InQuad)] }, new(PopupBody) { Scale = [(0, 1), (0.15, 0.92, Ease.InQuad)] }],
    };

    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip FadeIn = new("FadeIn", 0.12) { Parts = [new() { Alpha = [(0, 0), (0.12, 1, Ease.OutQuad)] }] };

    /// <summary>Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip AppearLate =
        new("AppearLate", 0.25) { Parts = [new() { Alpha = [(0, 0), (WaitingDelay, 0), (0.25, 1, Ease.OutQuad)] }] };

    /// <summary>Label and icon of a tab swell when it is chosen.</summary>
    public static readonly Clip TabChosen = new("TabChosen", 0.2)
    {
        Parts = [new("Holder/Front/Content") { Scale = [(0, 1), (0.08, 1.1, Ease.OutQuad), (0.2, 1, Ease.InOutSine)] }],
    };

    /// <summary>A page slides in from the side of its tab. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip FromRight = Slide("FromRight", 60);

    public static readonly Clip FromLeft = Slide("FromLeft", -60);

    /// <summary>A row or card appears. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip Enter = new("Enter", 0.2)
    {
        Parts = [new() { Position = [(0, 0, -40), (0.2, 0, 0, Ease.OutCubic)], Alpha = [(0, 0), (0.2, 1, Ease.OutCubic)] }],
    };

    /// <summary>The whole life of a toast. Needs a <see cref="GroupFader"/>.</summary>
    public static readonly Clip Toast = new("Toast", 2.4)
    {
        Parts = [new() { Position = [(0, 0, -60), (0.2, 0, 0, Ease.OutBack)], Alpha = [(0, 0), (0.2, 1), (2.2, 1), (2.4, 0)] }],
    };

    /// <summary>The whole life of a damage number. A critical one has a scale of 1.3 by itself. Needs a <see cref="GroupFader"/>.</summary>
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

    /// <summary>Springs up to its size.</summary>
    public static Clip Pop(double seconds) => new("Pop", seconds) { Parts = [new() { Scale = [(0, 0.7), (seconds, 1, Ease.OutBack)] }] };

    private static Clip Slide(string name, float way) => new(name, 0.2)
    {
        Parts = [new() { Position = [(0, way, 0), (0.2, 0, 0, Ease.OutCubic)], Alpha = [(0, PageStart), (0.2, 1, Ease.OutCubic)] }],
    };
}
