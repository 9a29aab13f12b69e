using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Rows of the friend list and of the ranking.</summary>
public static partial class Widgets
{
    /// <summary>A friend to fight.</summary>
    public static UIObject Friend(Place place, out FriendRow row) => Friend(place, out row, "UIFriendPanel_battle", 34, ButtonStyle.Press, "trash",
        38, ButtonStyle.Calm);

    /// <summary>Somebody who wants to be a friend.</summary>
    public static UIObject FriendRequest(Place place, out FriendRow row) => Friend(place, out row, "UIFriendPanel_accept", 32, ButtonStyle.Yes,
        "close", 34, ButtonStyle.Danger);

    /// <summary>Heads the players of an arena.</summary>
    public static UIObject ArenaRow(Place place, out RichText name, out RichText range)
    {
        var (width, height) = (place.Size.X, place.Size.Y);
        return new("Arena", place)
        {
            Children =
            [
                Shape(new()
                {
                    Radius = 18,
                    Border = 4,
                    BorderColor = Theme.Ink,
                    Top = Color.Hex("5CC8B0"),
                    Bottom = Color.Hex("35A08A"),
                }, Place.Fill),
                Value(Place.At(28, 0, width - 300, height), out name, 32, Alignment.MiddleLeft),
                Icon("fame", Place.At(width - 248, height / 2 - 22, 44, 44)),
                Value(Place.At(width - 196, 0, 170, height), out range, 30, Alignment.MiddleRight),
            ],
        };
    }

    /// <summary>A player's place in the ranking.</summary>
    public static UIObject RankRow(Place place, out RankRow row)
    {
        var (width, height) = (place.Size.X, place.Size.Y);
        var item = Shape(Boxes.Card, place,
            Heading(Caption.None, Place.At(24, 0, 96, height - 12), out var position, 38, Theme.Dim),
            Heading(Caption.None, Place.At(128, 0, width - 380, height - 12), out var name, 38),
            Icon("fame", Place.At(width - 210, height / 2 - 30, 50, 50)),
            Heading(Caption.None, Place.At(width - 150, 0, 118, height - 12), out var fame, 38, align: Alignment.MiddleRight));
        item.Name = "Rank";
        item.Add(row = new RankRow { Position = position, Name = name, Fame = fame });
        return item;
    }

    private static UIObject Friend(Place place, out FriendRow row, Caption answer, float answerSize, ButtonStyle answerStyle,
        string icon, float iconSize, ButtonStyle iconStyle)
    {
        var (width, height) = (place.Size.X, place.Size.Y);
        var y = (height - 88) / 2;
        var item = Shape(Boxes.DarkRow, place,
            Heading(Caption.None, Place.At(28, height / 2 - 28, 340, 48), out var name, 40, Color.White),
            Text(Caption.None, Place.At(28, height / 2, 340, 38), out var state),
            Button(answer, Place.At(width - 330, y, 200, 80), out var accept, answerStyle, size: answerSize),
            IconButton(icon, Place.At(width - 118, y, 92, 80), out var remove, iconStyle, iconSize));
        item.Name = "Friend";
        item.Add(row = new FriendRow(state) { Name = name, Answer = accept, Remove = remove });
        return item;
    }
}
