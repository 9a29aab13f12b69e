/*
 * Builds the toast's object tree: a pill that takes no hits and an inset label, which the face
 * keeps so that its text can be set and measured later.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ToastFace
{
    public static UIObject Build(Caption caption, Place place, out ToastFace face)
    {
        face = new ToastFace();
        return new("Toast", place)
        {
            Components = [new Box(Boxes.Dark with { Radius = 34 }) { TakesHits = false }, face],
            Children = [Widgets.Text(caption, Place.Inset(32, 0, 32, 6), out face._label, 28, Color.White, Alignment.Middle)],
        };
    }
}
