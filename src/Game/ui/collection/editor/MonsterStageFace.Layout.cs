/*
 * Builds the object tree of the monster's stage and stores its changeable pieces in the face's
 * fields, through out parameters or assignments within the tree. The caller gets the finished
 * object as the result and the face to control it with.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterStageFace
{
    /// <summary>
    /// Also the base of the Ground setter, which replaces just the fill, so the radius and shine
    /// set here last through each change of ground.
    /// </summary>
    private static readonly BoxStyle Frame = Boxes.Panel with { Radius = 34, Lip = 0, ShineColor = Color.White.WithAlpha(0.5f) };

    private static readonly Clip PopUp = Motions.Pop(0.35);

    public static UIObject Build(Place place, Texture preview, out MonsterStageFace face)
    {
        // The face must exist before the tree, whose expressions write into its fields. Its box is
        // made here so that Ground can restyle it later.
        face = new MonsterStageFace { _ground = new Box(Frame) };
        return new("Stage", place)
        {
            Components = [face._ground, face],
            Children =
            [
                new UIObject("Light", Place.At(0, 0, 608, 564))
                {
                    // The glow measures 1000 by 1000 and the light's area 608 by 564, so the mask
                    // cuts off what would spill over the stage.
                    Components = [new Mask { Radius = 28 }],
                    Children = [Widgets.Picture("Art/Effects/glow", Place.Centre(1000, 1000), out face._light)],
                },
                face._monster = StandingMonsterFace.BuildPreview(Place.At(74, 62, 460, 460), preview),
                Widgets.Picture(Place.At(16, 20, 60, 60), out face._attributeIcons[0]),
                Widgets.Picture(Place.At(16, 88, 60, 60), out face._attributeIcons[1]),
                Widgets.Shape(new() { Fill = Theme.Ink, Radius = new(0, 0, 27, 27) }, Place.Inset(-1, 564, -1, -1)),
                Widgets.Heading(Caption.None, Place.At(22, 580, 340, 64), out face._name, 56, Color.White),
                Widgets.Heading(Caption.None, Place.At(362, 582, 226, 62), out face._level, 38, Theme.Soft, Alignment.MiddleRight),
                CandyBarFace.Build(Place.At(98, 666, 490, 52), out face._candy, 34, Place.At(-80, -10, 72, 72)),
                GrowingValueFace.Build("heart", Place.At(24, 746, 280, 60), out face._health),
                GrowingValueFace.Build("points", Place.At(328, 746, 260, 60), out face._points),
            ],
        };
    }
}
