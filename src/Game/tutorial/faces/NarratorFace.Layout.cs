/*
 * Builds the narrator's object tree and fills the fields through which the rest of the class
 * controls it. Build makes the component first, then the figure, and BuildBubble adds the paper,
 * its tail, the text, the tap arrow and the two answer buttons. Each part is stored in its field
 * while the nested initializers run. The caller gets the root object as the result and the
 * component through the out parameter.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class NarratorFace
{
    private const float BubbleWidth = 780;
    private const float BubbleHeight = 230;

    public static UIObject Build(Side side, Action accept, Action cancel, out NarratorFace face)
    {
        // Must exist before the tree, whose initializers write into its fields and call
        // BuildBubble on it.
        face = new NarratorFace();
        var isLeft = side == Side.Left;
        var figurePlace = isLeft ? Place.At(-20, 450, 528, 616) : Place.At(1330, 390, 576, 672);
        // With the pivot in the middle of the lower edge, his feet stay put while Breathe
        // stretches him to 1.012 of his height.
        var figure = Widgets.Picture(Place.Fill with { Pivot = new(0.5f, 0) }, out face._figure)
            .With(new ClipPlayer(TutorialMotions.Breathe) { PlaysOnActivation = true });
        return new("Narrator", Place.Fill)
        {
            Components = [new GroupFader(), face._entrance, face],
            Children =
            [
                new UIObject("Figure", figurePlace) { LocalScale = new(isLeft ? 1 : -1, 1, 1), Children = [figure] },
                face._bubbleHolder = new UIObject("BubbleHolder", Place.Fill) { Children = [face.BuildBubble(isLeft, accept, cancel)] },
            ],
        };
    }

    /// <summary>
    /// The speech bubble's tail: a square turned by 45 degrees. Its upper half is cut off, or it would shine through the bubble as that
    /// fades.
    /// </summary>
    private static UIObject BuildTail(float x)
    {
        var style = new BoxStyle { Radius = 8, Border = 6, BorderColor = Theme.Ink, Fill = Theme.Paper };
        // The centre lies at x 20 + 32 = 52, the middle of the 104 wide mask, and at y -38 + 32 =
        // -6, just above its top, so the mask removes the upper half.
        var square = Widgets.Shape(style, Place.At(20, -38, 64, 64));
        square.LocalRotation = MathX.AngleAxis(45, Vector3.UnitZ);
        return new("Tail", Place.At(x - 20, BubbleHeight - 4, 104, 60)) { Components = [new Mask()], Children = [square] };
    }

    private UIObject BuildBubble(bool isLeft, Action accept, Action cancel)
    {
        // Keeps the tail over the figure: on screen it starts near 140 + 130 = 270 on the left, or
        // 860 + 630 = 1490 on the right.
        var tailX = isLeft ? 130 : BubbleWidth - 150;
        var paper = new BoxStyle { Radius = 44, Border = 6, BorderColor = Theme.Ink, Fill = Theme.Paper };
        var place = isLeft ? Place.At(140, 290, BubbleWidth, BubbleHeight) : Place.At(860, 150, BubbleWidth, BubbleHeight);
        return _bubble = new UIObject("Bubble", place)
        {
            Components = [new ClipPlayer(TutorialMotions.PopIn) { PlaysOnActivation = true }],
            Children =
            [
                new UIObject("Paper", Place.Fill)
                {
                    // Lets taps on the paper pass through; the answers are a sibling, so this does
                    // not cover them.
                    Components = [new GraphicIgnoreRaycast()],
                    Children =
                    [
                        BuildTail(tailX),
                        Widgets.Shape(paper, Place.Fill),
                        // Opens the bubble's outline into its tail.
                        Widgets.Shape(new() { Fill = Theme.Paper }, Place.At(tailX + 5, BubbleHeight - 9, 54, 10)),
                        Widgets.Shape(Boxes.Chip with { Fill = Theme.Calm }, Place.At(40, -30, 250, 58),
                            Widgets.Heading(
                                "TutorialOpponentName", Place.Inset(16, 0, 16, 0), 34, Color.White, Alignment.Middle, outlined: true)),
                        Widgets.Text(Caption.None, Place.Inset(44, 38, 44, 26), out _speech, 42, wraps: true).Named("Speech"),
                        _tapArrow = BuildTapArrow(),
                    ],
                },
                _buttons = new UIObject("Answers", Place.At(0, BubbleHeight + 20, 590, 104))
                {
                    Components = [_tapBlock],
                    Children =
                    [
                        Widgets.Button("CharacterManager_cancel", Place.At(0, 0, 270, 104), cancel, ButtonStyle.Calm, size: 44)
                            .Named("Cancel"),
                        Widgets.Button("CharacterManager_accept", Place.At(290, 0, 270, 104), accept, size: 44).Named("Accept"),
                    ],
                }.Inactive(),
            ],
        };
    }

    /// <summary>
    /// Overhangs the bubble's corner: it begins at x 780 - 50 = 730 and is 80 wide, so 30 stick
    /// out.
    /// </summary>
    private static UIObject BuildTapArrow()
    {
        var icon = Widgets.Icon("forward", Place.Centre(48, 48));
        return Widgets.Shape(Boxes.Disc with { Fill = Theme.Press }, Place.At(BubbleWidth - 50, BubbleHeight - 70, 80, 80), icon)
            .With(new ClipPlayer(TutorialMotions.Nod) { PlaysOnActivation = true });
    }
}
