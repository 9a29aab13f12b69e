using MonsterFive.Engine;

namespace MonsterFive;

public partial class FriendFace
{
    public static UIObject Build(Place place, out FriendFace face)
    {
        var (width, height) = place.GetFixedSize();
        var buttonTop = (height - 88) / 2;
        face = new FriendFace();
        return new("Friend", place)
        {
            Components = [new Box(Boxes.DarkRow), face],
            Children =
            [
                Widgets.Heading(Caption.None, Place.At(28, height / 2 - 46, 340, 48), out face._name, 40, Color.White),
                Widgets.Text(Caption.None, Place.At(28, height / 2, 340, 38), out face._state),
                Widgets.Button("UIFriendPanel_battle", Place.At(width - 330, buttonTop, 200, 80), out face._answer, size: 34),
                Widgets.IconButton("trash", Place.At(width - 118, buttonTop, 92, 80), out face._remove, size: 38),
            ],
        };
    }

    public static UIObject BuildRequest(Place place, out FriendFace face)
    {
        var (width, height) = place.GetFixedSize();
        var buttonTop = (height - 88) / 2;
        face = new FriendFace();
        return new("Request", place)
        {
            Components = [new Box(Boxes.DarkRow), face],
            Children =
            [
                Widgets.Heading(Caption.None, Place.At(28, height / 2 - 28, 340, 48), out face._name, 40, Color.White),
                Widgets.Button("UIFriendPanel_accept", Place.At(width - 330, buttonTop, 200, 80), out face._answer, ButtonStyle.Yes, size: 32),
                Widgets.IconButton("close", Place.At(width - 118, buttonTop, 92, 80), out face._remove, ButtonStyle.Danger, 34),
            ],
        };
    }
}
