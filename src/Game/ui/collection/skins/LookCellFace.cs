/*
 * Draws one look and keeps its signs in step: ring, tick, question mark and price chip. Build
 * makes the widgets, with the signs switched off, and the property setters turn them on.
 * IsSelected and IsUnknown keep no value of their own but read it back from the ring and the head,
 * while GemPrice is stored. The tick and the ring's colour depend on selection and price together,
 * so both setters end in ShowSelection and may be called in either order.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's head in one of its possible looks, on paper: a skin or a set of colours.</summary>
public sealed class LookCellFace : UIComponent
{
    private const float Corner = 26;

    private HeadFace _head;
    private UIObject _ring;
    private UIObject _ringColor;
    private UIObject _tick;
    private UIObject _questionMark;
    private UIObject _priceChip;
    private RichText _price;

    public HeadFace Head => _head;

    public bool IsSelected
    {
        get => _ring.Active;
        set
        {
            // Must come before ShowSelection, which reads the selection back from the ring.
            _ring.Active = value;
            ShowSelection();
        }
    }

    /// <summary>Colours that have not been rolled yet.</summary>
    public bool IsUnknown
    {
        get => _head.IsLocked;
        set
        {
            _head.IsLocked = value;
            _questionMark.Active = value;
        }
    }

    /// <summary>For a skin that is for sale.</summary>
    public int? GemPrice
    {
        get;
        set
        {
            // Stored first, because ShowSelection reads GemPrice. For null the text becomes that
            // of 0, but the chip is hidden.
            field = value;
            _price.Text = CounterFace.Format(value ?? 0);
            _priceChip.Active = value != null;
            ShowSelection();
        }
    }

    public static UIObject Build(Place place, out LookCellFace face)
    {
        // The tick and the chip are placed from the size. At 224 by 224 the chip runs from 44 to
        // 180, which centres it, and both stick out by 12: the tick on the right, the chip at the
        // bottom.
        var (width, height) = place.GetFixedSize();
        face = new();
        return new("Look", place)
        {
            Components = [new HitArea(), face],
            Children =
            [
                face._ring = new UIObject("Selected", Place.Fill)
                {
                    Active = false,
                    Children = [Widgets.Ring(11, Corner, Theme.Ink), face._ringColor = Widgets.Ring(7, Corner, Theme.Yes)],
                },
                HeadFace.BuildFramed(Place.At(0, 0, width, height), out face._head),
                face._questionMark = Widgets
                    .Heading(Caption.Plain("?"), Place.Fill, height / 2, Theme.Soft, Alignment.Middle, outlined: true)
                    .Inactive(),
                face._tick = Widgets.Tick(Place.At(width - 48, -12, 60, 60)).Inactive(),
                face._priceChip = Widgets.Shape(Boxes.Chip, Place.At(width / 2 - 68, height - 42, 136, 54),
                    Widgets.Icon("gems", Place.At(8, 2, 42, 42)),
                    Widgets.Heading(Caption.None, Place.At(54, 0, 66, 46), out face._price, 32, align: Alignment.Middle)).Inactive(),
            ],
        };
    }

    /// <summary>Green with a tick is what the monster wears; what has a price is only looked at.</summary>
    private void ShowSelection()
    {
        var isForSale = GemPrice != null;
        var ring = _ringColor.Get<Box>()!;
        // The style is copied with a new fill, so the shared style itself is not changed.
        ring.Style = ring.Style with { Fill = isForSale ? Theme.Calm : Theme.Yes };
        // A selected skin with a price gets the calm ring and no tick.
        _tick.Active = IsSelected && !isForSale;
    }
}
