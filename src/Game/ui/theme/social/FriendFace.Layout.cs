/*
 * Builds the two kinds of friend row, which share one face class and one placing of buttons. Build
 * makes a friend's row with a state line, and BuildRequest makes a request's row without one. Both
 * need a place of fixed size, because everything is measured from the row's middle or right edge.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class FriendFace
{
    public static UIObject Build(Place place, out FriendFace face)
    {
        var middle = place.GetFixedSize().Height / 2;
        face = new FriendFace();
        return Widgets.Shape(Boxes.DarkRow, place,
        [
            Widgets.Heading(Caption.None, Place.At(28, middle - 46, 340, 48), out face._name, 40, Color.White),
            Widgets.Text(Caption.None, Place.At(28, middle, 340, 38), out face._state),
            Widgets.Button("UIFriendPanel_battle", GetAnswerPlace(place), out face._answer, size: 34),
            Widgets.IconButton("trash", GetRemovePlace(place), out face._remove, size: 38),
        ]).With(face).Named("Friend");
    }

    public static UIObject BuildRequest(Place place, out FriendFace face)
    {
        var middle = place.GetFixedSize().Height / 2;
        // The state text is not created here, so State stays null and callers must check it.
        face = new FriendFace();
        return Widgets.Shape(Boxes.DarkRow, place,
        [
            Widgets.Heading(Caption.None, Place.At(28, middle - 28, 340, 48), out face._name, 40, Color.White),
            Widgets.Button("UIFriendPanel_accept", GetAnswerPlace(place), out face._answer, ButtonStyle.Yes, size: 32),
            Widgets.IconButton("close", GetRemovePlace(place), out face._remove, ButtonStyle.Danger, 34),
        ]).With(face).Named("Request");
    }

    private static Place GetAnswerPlace(Place row) => GetButtonPlace(row, fromRight: 330, width: 200);

    private static Place GetRemovePlace(Place row) => GetButtonPlace(row, fromRight: 118, width: 92);

    /// <summary>
    /// The two buttons must not overlap: in a row 700 wide, the answer covers 370 to 570 and the
    /// removal 582 to 674.
    /// </summary>
    private static Place GetButtonPlace(Place row, float fromRight, float width)
    {
        var (rowWidth, rowHeight) = row.GetFixedSize();
        return Place.At(rowWidth - fromRight, rowHeight / 2 - 44, width, 80);
    }
}
