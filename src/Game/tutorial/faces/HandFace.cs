using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The gloves that show what to do. Each is a point, to be put on its target.</summary>
public static class HandFace
{
    private const float Size = 170;

    /// <summary>Comes from the upper right: most targets lie on the screen's lower or left edge.</summary>
    private const float PointingAngle = 140;

    private static readonly Vector2 Fingertip = new(97 / 256f, 1 - 8 / 256f);

    public static UIObject BuildPointing()
    {
        var glove = Widgets.Picture("Art/Tutorial/hand_point", Place.Centre(Size, Size));
        glove.Pivot = Fingertip;
        glove.AnchoredPosition = Vector2.Zero;
        glove.LocalRotation = MathX.AngleAxis(PointingAngle, Vector3.UnitZ);
        return Build("HandPointer", glove, TutorialMotions.Tap);
    }

    public static UIObject BuildDragging() =>
        Build("HandDrag", Widgets.Picture("Art/Tutorial/hand_drag", Place.Centre(30, -20, Size, Size)), TutorialMotions.Drag);

    private static UIObject Build(string name, UIObject glove, Clip gesture) => new(name, Place.Centre(0, 0))
    {
        Components = [new SwitchFader(CanvasOrder.TutorialHints)],
        Children =
        [
            new UIObject("Gesture", Place.Centre(0, 0))
            {
                Components = [new GroupFader(), new ClipPlayer(gesture) { PlaysOnActivation = true }],
                Children = [glove],
            },
        ],
    };
}
