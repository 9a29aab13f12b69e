/*
 * Builds the price button, the cards of the shop and of rewards, and the chest slots of the home
 * screen. A compound widget creates the parts for all its states at once and hands them to a
 * PriceTag, ShopItem or ChestSlot, through which the caller fills and switches them later. A shop
 * card contains a Price, and cards for monsters reuse Face. As in the other widgets, sizes are
 * read from the place once while building, and later children lie on top.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What is sold, won and opened.</summary>
public static partial class Widgets
{
    /// <summary>Pays for something.</summary>
    public static UIObject Price(Place place, out PriceTag price, ButtonStyle? style = null, Action? click = null)
    {
        // Icon and amount scale with the button: at a height of 64 the icon asks for a width of
        // 39.68, and the text size is 35.84, rounded to 36.
        var height = place.Size.Y;
        var icon = Picture(Place.Fill, out var currency);
        icon.Add(new LayoutElement { PreferredWidth = height * 0.62f });
        var content = new UIObject("Content", Place.Inset(8, 0, 8, ButtonFace.Lip))
        {
            Components = [InRow(10)],
            Children = [icon, Value(Place.Fill, out var amount, MathF.Round(height * 0.56f))],
        };
        // The radius of 18 replaces that of any style passed in. The result is stored back because
        // both the button and the price tag below need the same adjusted style.
        style = (style ?? ButtonStyle.Yes).WithRadius(18);
        var item = Press("Price", place, out var button, style, content, null, click);
        // The tag works on the button's own ButtonFace, so Press must have put one on the item;
        // the exclamation mark only quiets the compiler and checks nothing.
        item.Add(price = new PriceTag(currency, amount, item.Get<ButtonFace>()!, style) { Button = button });
        return item;
    }

    /// <summary>The ground of the one offer, glowing from below.</summary>
    public static UIObject Offer(Place place, params SceneObject[] children) => Shape(Boxes.Offer, place,
        [Shape(Boxes.OfferGlow, Place.Fill with { AnchorMax = new(1, 1 - Boxes.Offer.GradientEnd) }), .. children]);

    /// <summary>Something for sale.</summary>
    public static UIObject ShopItem(Place place, out ShopItem item)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        var style = Boxes.Card with { Border = 5, Drop = 6, DropColor = Theme.NightInk.WithAlpha(0.3f) };
        // The picture leaves 156 of the height for name and price; a monster's face leaves 210, as
        // its candy bar needs room too. At 300 x 400 the picture's side is min(240, 244) = 240 and
        // the face's is min(240, 190) = 190. The 10 taken off the width when centring them is the
        // border of 5 on both sides.
        var side = Math.Min(width - 60, height - 156);
        var faceSide = Math.Min(width - 60, height - 210);
        // Declared ahead so that it can be set in the middle of the list of children and still be
        // handed to ShopItem afterwards.
        UIObject monster;
        var card = Shape(style, place,
            Heading(Caption.None, Place.At(10, 12, width - 30, 44), out var name, 28, align: Alignment.Middle),
            Picture(Place.At((width - 10 - side) / 2, 58 + (height - 156 - side) / 2, side, side), out var picture),
            monster = new UIObject("Monster", Place.Fill)
            {
                Children =
                [
                    Face(Place.At((width - 10 - faceSide) / 2, 62, faceSide, faceSide), out var head),
                    Bar(Place.At(48, height - 132, width - 76, 40), out var candy, Theme.Candy),
                    Icon("candy", Place.At(14, height - 136, 48, 48)),
                ],
            },
            Price(Place.At(18, height - 86, width - 46, 64), out var price),
            IconButton("info", Place.At(width - 72, 56, 56, 56), out var info, ButtonStyle.Bare),
            Timer(Place.At(20, height - 136, width - 50, 40), out var timer, 26),
            new UIObject("Sold", Place.Inset(-5, -5, -5, -5))
            {
                Components = [new Box(new() { Radius = 22, Fill = Theme.Night.WithAlpha(0.72f) })],
                Children = [Value(Place.Fill, out var sold, 38)],
            });
        // The card already holds all variants: picture, monster group, timer and the "Sold" cover.
        // That cover comes last so that it darkens the rest, and its inset of -5 stretches it over
        // the border. Timer and candy bar share the strip above the price, so keep that in mind
        // before showing both.
        card.Add(item = new ShopItem(monster)
        {
            Name = name,
            Picture = picture,
            Head = head,
            Candy = candy,
            Price = price,
            Info = info,
            Timer = timer,
            Sold = sold,
        });
        // Starts as a plain item on sale, with no monster, info or timer. The caller turns on what
        // applies.
        item.IsMonster = item.HasInfo = item.HasTimer = item.IsSold = false;
        return card;
    }

    /// <summary>One entry of a list of rewards.</summary>
    public static UIObject Loot(Place place, Caption caption, out Image picture)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // Without a caption the picture may grow into the room the text would take. With one it
        // spans 24 to 176 from the top and the text starts at height - 72, so a card lower than
        // 248 makes them overlap.
        var side = caption.Text.Length > 0 ? 152 : 200;
        return Shape(Boxes.Card, place,
            Picture(Place.At(width / 2 - 4 - side / 2, caption.Text.Length > 0 ? 24 : 20, side, side), out picture),
            Heading(caption, Place.At(0, height - 72, width - 8, 56), 44, align: Alignment.Middle));
    }

    /// <summary>One entry of a list of rewards that belongs to a monster.</summary>
    public static UIObject Loot(Place place, Caption caption, out MonsterHead head) => Shape(Boxes.Card, place,
        Face(Place.At(place.Size.X / 2 - 84, 18, 160, 160), out head),
        Heading(caption, Place.At(0, place.Size.Y - 72, place.Size.X - 8, 56), 44, align: Alignment.Middle));

    /// <summary>A chest or an egg that waits on the home screen.</summary>
    public static UIObject ChestSlot(Place place, out ChestSlot slot, Action? click = null)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        var button = new Button();
        // Without a click the button is still built and takes hits; the caller can reach it later
        // as slot.Button.
        if (click != null)
            button.Click.Bind(click);
        // The last five are the slot's states. They occupy the same strip at the bottom, so only
        // one should show at a time: at a height of 200, open spans 134 to 188 and wait 118 to
        // 190.
        UIObject glow, ground, open, wait, locked, counted, timed;
        // The glow comes first and reaches 8 pixels beyond the place on all sides, so only its rim
        // shows around the ground. The picture comes before the states, which therefore lie over
        // its lower part.
        var item = new UIObject("Chest", place)
        {
            Components = [new HitArea(), button],
            Children =
            [
                glow = Shape(new() { Radius = 32, Fill = Theme.Waiting.WithAlpha(0.55f) }, Place.Inset(-8, -8, -8, -8)),
                ground = Shape(Boxes.Dark, Place.Fill),
                Picture(Place.Fill, out var picture),
                open = Shape(ButtonStyle.Small.Normal.Box, Place.At(14, height - 66, width - 28, 54),
                    Heading("UIChestSlot_open", Place.At(0, 0, width - 36, 42), 30, Color.White, Alignment.Middle, outlined: true)),
                wait = new UIObject("Wait", Place.Fill)
                {
                    Children =
                    [
                        Value(Place.At(0, height - 82, width, 32), out var rest, 28),
                        Shape(Boxes.Pill, Place.At(width / 2 - 52, height - 48, 104, 38),
                            Heading(Caption.None, Place.At(0, 0, 56, 38), out var price, 28, Color.White, Alignment.MiddleRight),
                            Icon("gems", Place.At(62, 4, 30, 30))),
                    ],
                },
                locked = new UIObject("Locked", Place.Fill)
                {
                    Children =
                    [
                        Icon("lock", Place.At(14, height - 62, 40, 40)),
                        Heading("UIChestSlot_locked", Place.At(52, height - 62, width - 62, 40), 28, Theme.Soft, Alignment.Middle),
                    ],
                },
                counted = new UIObject("Count", Place.Fill)
                {
                    Children =
                    [
                        Bar(Place.At(66, height - 60, width - 80, 40), out var count, Theme.Press),
                        Icon("ko", Place.At(10, height - 68, 54, 54)),
                    ],
                },
                timed = new UIObject("Timer", Place.Fill)
                {
                    Children =
                    [
                        Icon("timer", Place.At(14, height - 60, 38, 38)),
                        Heading(Caption.None, Place.At(52, height - 62, width - 62, 40), out var timer, 28, Color.White, Alignment.Middle),
                    ],
                },
            ],
        };
        // The states go in as a plain array, so keep its order in step with the way ChestSlot
        // reads it. Unlike ShopItem, this method sets no starting state itself; the caller should
        // choose one before the slot is seen.
        item.Add(slot = new ChestSlot(glow, ground.Get<Box>()!, picture, [open, wait, locked, counted, timed]) { Button = button, Rest = rest, Price = price, Count = count, Timer = timer });
        return item;
    }

    /// <summary>Where a chest or an egg will be.</summary>
    public static UIObject ChestPlace(Caption caption, Place place) => Shape(Boxes.Slot with { Radius = 24, Fill = Color.Clear }, place,
        Text(caption, Place.Inset(11, 0, 11, 0), 26, Theme.Soft, Alignment.Middle, wraps: true));
}
