/*
 * Lays out a card of the shop: name, picture or monster, price, timer and a cover for sold goods.
 * Build first works out the measures, which differ between tall and ordinary cards, and then
 * creates the tree and fills the fields of the face. Monster, info button, timer and cover start
 * inactive.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ShopItemFace
{
    private const float PriceRoom = 72;

    private static readonly BoxStyle Card = Boxes.Card with { Border = 5, Drop = 6, DropColor = Theme.NightInk.WithAlpha(0.3f) };

    /// <param name="hasPrice">Without one the goods take its room.</param>
    public static UIObject Build(Place place, out ShopItemFace face, bool hasPrice = true)
    {
        var (width, height) = place.GetFixedSize();
        // Only the layout grows, not the card: what is placed from the lower edge moves down by
        // 72, into the room of the hidden price. The shape is judged after this, so a card of 200
        // by 360 without a price counts as 432 high and is tall.
        if (!hasPrice)
            height += PriceRoom;
        var isTall = height > 2 * width;
        // On an ordinary card the picture has the room from 58 down to 98 above the lower edge,
        // which leaves 12 to the price. A card of 200 by 300 gets a side of 144 at 58; a tall one
        // of 200 by 500 gets 160 at 72, with its name at 242.
        var side = Math.Min(width - 40, height - 156);
        // The goods of a tall card stand close together: the picture, and right below it what it is.
        var pictureTop = isTall ? (height - 86 - side - 110) / 2 : 58 + (height - 156 - side) / 2;
        var nameTop = isTall ? pictureTop + side + 10 : 12;
        // The head starts at 62, so this limit keeps it at least 16 above the candy bar.
        var headSide = Math.Min(width - 60, height - 210);
        face = new ShopItemFace();
        // Built even when it stays hidden, so that the face has its price object in either case.
        var price = PriceFace.Build(Place.At(18, height - 86, width - 46, 64), out face._price);
        price.Active = hasPrice;
        return new("Item", place)
        {
            Components = [new Box(Card), face],
            Children =
            [
                Widgets.Heading(Caption.None, Place.At(10, nameTop, width - 30, isTall ? 90 : 44), out face._name, isTall ? 72 : 28,
                    align: Alignment.Middle),
                Widgets.Picture(Place.Top(0, pictureTop, side, side), out face._picture),
                face._monster = new UIObject("Monster", Place.Fill)
                {
                    Active = false,
                    Children =
                    [
                        HeadFace.BuildFramed(Place.Top(0, 62, headSide, headSide), out face._head),
                        CandyBarFace.Build(
                            Place.At(48, height - 132, width - 76, 40), out face._candy, iconPlace: Place.At(-34, -4, 48, 48)),
                    ],
                },
                price,
                Widgets.IconButton("info", Place.At(width - 72, 56, 56, 56), out face._info, ButtonStyle.Bare).Inactive(),
                Widgets.Timer(Place.At(20, height - 136, width - 50, 40), out face._timer, 26).Inactive(),
                face._soldCover = new UIObject("Sold", Place.Inset(-5, -5, -5, -5))
                {
                    Active = false,
                    Components = [new Box(new() { Radius = 22, Fill = Theme.Night.WithAlpha(0.72f) })],
                    Children = [Widgets.Value(Place.Fill, out face._sold, 38)],
                },
            ],
        };
    }
}
