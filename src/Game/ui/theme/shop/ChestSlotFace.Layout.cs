/*
 * Builds a chest slot: a front with ground, picture and one foot for each ChestState, inside an
 * item that takes the clicks. Build creates the component first, lets BuildFeet and the tree fill
 * its fields, and ends with Show, which picks the foot of the current state. The feet are found by
 * the number of the state, so their order and that of the enum have to stay the same. They are
 * placed from the lower edge, which is why the place needs a fixed size.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ChestSlotFace
{
    /// <param name="emptyCaption">Shown while the slot is empty: how to fill it.</param>
    /// <param name="startCaption">Shown while its time can be started; by default "Unlock".</param>
    public static UIObject Build(Place place, out ChestSlotFace face, Action? click = null, Caption? emptyCaption = null,
        Caption? startCaption = null)
    {
        var (width, height) = place.GetFixedSize();
        face = new ChestSlotFace();
        // Built ahead of the tree, because the same array is spread into the children of the front
        // and kept for Show to switch by index. The call also sets the texts that TimeLeft, Price,
        // Timer and TotalTime wrap when they are first read, so none of those may be read earlier.
        face._feet = face.BuildFeet(width, height, emptyCaption ?? Caption.None, startCaption ?? "UIChestSlot_unlock");
        if (click != null)
            face._button.Click.Add(click);
        // The picture lies in a "Hop" object of its own: the tween moves that wrapper, while Show
        // places the picture inside it, so neither overwrites the other's position.
        var front = new UIObject("Front", Place.Fill)
        {
            Children =
            [
                face._glow = Widgets.Ring(8, 24, Theme.Waiting.WithAlpha(0.55f)),
                new UIObject("Ground", Place.Fill) { Components = [face._ground] },
                new UIObject("Hop", Place.Fill)
                {
                    Components = [face._hop],
                    Children = [Widgets.Picture(Place.Fill, out face._picture).With(face._grey)],
                },
                .. face._feet,
            ],
        };
        // The face sits on the outer item and not on the front, since Show takes the height from
        // its own object and ChooseGlowingSlot looks for other slots among the children of that
        // object's parent.
        var item = new UIObject("Chest", place)
        {
            Components = [new HitArea(), face._button, new CustomButton { Target = front }, face],
            Children = [front],
        };
        // A new face is already Open, the enum's zero, and the setter of State returns early for
        // an equal value. Without this call a slot that is set to Open would keep all its feet
        // active. It has to come last, as Show needs the item's height, the feet, the glow and the
        // picture.
        face.Show();
        return item;
    }

    private static UIObject BuildLock(Caption caption, float width, float height) => new("Locked", Place.Fill)
    {
        Children =
        [
            Widgets.Icon("lock", Place.At(14, height - 62, 40, 40)),
            Widgets.Heading(caption, Place.At(52, height - 62, width - 62, 40), 28, Theme.Soft, Alignment.Middle),
        ],
    };

    /// <summary>
    /// The position in this array is the value of the state: Timed is 4 and shows the fifth
    /// element. Whoever adds or moves a foot has to change ChestState alike, or slots show the
    /// wrong one.
    /// </summary>
    private UIObject[] BuildFeet(float width, float height, Caption emptyCaption, Caption startCaption) =>
    [
        Widgets.Shape(ButtonStyle.Small.Normal.Box, Place.At(14, height - 66, width - 28, 54),
            Widgets.Heading("UIChestSlot_open", Place.At(0, 0, width - 36, 42), 30, Color.White, Alignment.Middle, outlined: true)),
        new UIObject("Waiting", Place.Fill)
        {
            Children =
            [
                Widgets.Value(Place.At(0, height - 82, width, 32), out _timeLeft, 28),
                Widgets.Shape(Boxes.Pill, Place.At(width / 2 - 52, height - 48, 104, 38),
                    Widgets.Heading(Caption.None, Place.At(0, 0, 56, 38), out _price, 28, Color.White, Alignment.MiddleRight),
                    Widgets.Icon("gems", Place.At(62, 4, 30, 30))),
            ],
        },
        BuildLock("UIChestSlot_locked", width, height),
        new UIObject("Counting", Place.Fill)
        {
            Children =
            [
                BarFace.Build(Place.At(66, height - 60, width - 80, 40), out _count, Theme.Press),
                CountIcon = Widgets.Icon("ko", Place.At(10, height - 68, 54, 54)),
            ],
        },
        new UIObject("Timed", Place.Fill)
        {
            Children =
            [
                Widgets.Icon("timer", Place.At(14, height - 60, 38, 38)),
                Widgets.Heading(Caption.None, Place.At(52, height - 62, width - 62, 40), out _timer, 28, Color.White, Alignment.Middle),
            ],
        },
        new UIObject("Unlockable", Place.Fill)
        {
            Children =
            [
                Widgets.Value(Place.At(0, height - 84, width, 32), out _totalTime, 28),
                Widgets.Shape(Boxes.Chip with { Fill = Theme.Press }, Place.At(20, height - 52, width - 40, 42),
                    Widgets.Heading(startCaption, Place.Inset(8, 0, 8, 0), 26, Color.White, Alignment.Middle, outlined: true)),
            ],
        },
        BuildLock("UIChestSlot_unavailable", width, height),
        Widgets.Text(emptyCaption, Place.Inset(16, 12, 16, 12), 26, Theme.Soft, Alignment.Middle, wraps: true),
    ];
}
