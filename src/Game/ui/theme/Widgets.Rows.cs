/*
 * Builds the rows of the friend list and the ranking from fixed columns, measured partly from the
 * left edge and partly from the right. Texts start empty, and callers fill them through a
 * FriendRow, a RankRow or, for an arena's heading, the two out texts. Friends and requests share
 * FriendRow, but its buttons mean different things in the two. No click is attached here, so
 * whoever builds a row has to bind its buttons.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Rows of the friend list and of the ranking.</summary>
public static partial class Widgets
{
    /// <summary>A friend to fight.</summary>
    public static UIObject Friend(Place place, out FriendRow row)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // Name and state together are centred 4 pixels above the row's middle, and so are the
        // buttons. The text column ends at 368 and the first button starts at width - 330, so a
        // row narrower than 698 lets them overlap.
        var item = Shape(Boxes.DarkRow, place,
            Heading(Caption.None, Place.At(28, height / 2 - 46, 340, 48), out var name, 40, Color.White),
            Text(Caption.None, Place.At(28, height / 2, 340, 38), out var state),
            Button("UIFriendPanel_battle", Place.At(width - 330, (height - 88) / 2, 200, 80), out var battle, size: 34),
            IconButton("trash", Place.At(width - 118, (height - 88) / 2, 92, 80), out var remove, size: 38));
        item.Add(row = new FriendRow { Name = name, State = state, Answer = battle, Remove = remove });
        return item;
    }

    /// <summary>Somebody who wants to be a friend.</summary>
    public static UIObject FriendRequest(Place place, out FriendRow row)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // With no state line the name moves down by 18, so that it alone is level with the
        // buttons.
        var item = Shape(Boxes.DarkRow, place,
            Heading(Caption.None, Place.At(28, height / 2 - 28, 340, 48), out var name, 40, Color.White),
            Button("UIFriendPanel_accept", Place.At(width - 330, (height - 88) / 2, 200, 80), out var accept, ButtonStyle.Yes, size: 32),
            IconButton("close", Place.At(width - 118, (height - 88) / 2, 92, 80), out var decline, ButtonStyle.Danger, 34));
        // Answer accepts here, while in a friend's row it starts a fight; Remove declines. State
        // stays unset, so code that handles both kinds of row must not count on it.
        item.Add(row = new FriendRow { Name = name, Answer = accept, Remove = decline });
        return item;
    }

    /// <summary>Heads the players of an arena.</summary>
    public static UIObject ArenaRow(Place place, out RichText name, out RichText range)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The ground is a sibling of the texts and comes first, so that it lies behind them. The
        // name ends 24 pixels before the icon, whatever the width.
        return new("Arena", place)
        {
            Children =
            [
                Shape(Boxes.Arena, Place.Fill),
                Value(Place.At(28, 0, width - 300, height), out name, 32, Alignment.MiddleLeft),
                Icon("fame", Place.At(width - 248, height / 2 - 22, 44, 44)),
                Value(Place.At(width - 196, 0, 170, height), out range, 30, Alignment.MiddleRight),
            ],
        };
    }

    /// <summary>A player's place in the ranking.</summary>
    public static UIObject RankRow(Place place, out RankRow row)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The name takes what the fixed columns leave, so the row must be wider than 380. At 900
        // it is 520 wide, from 128 to 648, and the icon follows at 690.
        var item = Shape(Boxes.Card, place,
            Heading(Caption.None, Place.At(24, 0, 96, height - 12), out var position, 38, Theme.Dim),
            Heading(Caption.None, Place.At(128, 0, width - 380, height - 12), out var name, 38),
            Icon("fame", Place.At(width - 210, height / 2 - 30, 50, 50)),
            Heading(Caption.None, Place.At(width - 150, 0, 118, height - 12), out var fame, 38, align: Alignment.MiddleRight));
        item.Add(row = new RankRow { Position = position, Name = name, Fame = fame });
        return item;
    }
}
