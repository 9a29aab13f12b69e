using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Bars, counters and small signs.</summary>
public static partial class Widgets
{
    /// <summary>How much of something there is.</summary>
    /// <param name="size">Of the text in its middle.</param>
    /// <param name="hasTrail">What it loses stays in sight for a moment.</param>
    public static UIObject Bar(Place place, out ProgressBar bar, Color? color = null, float size = 26, bool hasTrail = false)
    {
        var fill = Shape(Boxes.BarFill, Place.Fill);
        var trail = Shape(Boxes.BarTrail, Place.Fill);
        var item = Shape(Boxes.Bar, place, trail, fill, Value(Place.Fill, out var label, size));
        item.Name = "Bar";
        item.Add(new Mask());
        item.Add(bar = new ProgressBar(fill, trail, label) { Color = color ?? Theme.Health, HasTrail = hasTrail });
        return item;
    }

    /// <summary>What the player has of a currency.</summary>
    /// <param name="add">Where more is to be had; without it there is no plus.</param>
    public static UIObject Counter(string icon, Place place, out Counter counter, Action? add = null)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        var item = new UIObject(icon, place)
        {
            Children =
            [
                Shape(Boxes.Counter, Place.At(22, 8, width - 22, height - 16)),
                Icon(icon, Place.At(0, 0, height, height)),
                Value(Place.At(height + 6, 0, width - height - (add == null ? 20 : 62), height), out var label, 34),
            ],
        };
        if (add != null)
            IconButton("plus", Place.At(width - 54, (height - 54) / 2, 54, 54), add, ButtonStyle.Small, 30).SetParent(item, keepPlace: false);
        item.Add(counter = new Counter(label, (UIObject)item.Children[1]));
        return item;
    }

    /// <summary>How long something still takes or lasts.</summary>
    public static UIObject Timer(Place place, out RichText label, float size = 28)
    {
        var height = place.Size.Y;
        var item = Shape(Boxes.Pill, place, Icon("timer", Place.At(10, 4, height - 8, height - 8)),
            Heading(Caption.None, Place.Inset(height + 6, 0, 10, 0), out label, size, Color.White, Alignment.Middle));
        item.Name = "Timer";
        return item;
    }

    /// <summary>How many things wait for the player.</summary>
    public static UIObject Badge(Caption caption, Place place, out RichText label, Color? color = null)
    {
        var item = Shape(color is { } other ? Boxes.Badge with { Fill = other } : Boxes.Badge, place,
            Heading(caption, Place.Fill, out label, place.Size.Y > 44 ? 30 : 26, Color.White, Alignment.Middle, outlined: true));
        item.Name = "Badge";
        return item;
    }

    /// <summary>One on the corner of a main tab, to be handed to that.</summary>
    public static UIObject Badge(Caption caption, out RichText label) =>
        Badge(caption, Place.At(MainTabWidth - 46, -14, 50, 50), out label);

    /// <summary>Something is being waited for.</summary>
    public static UIObject Spinner(Place place)
    {
        var item = Icon("spinner", place);
        item.Add(new LoadingEffect());
        return item;
    }

    /// <summary>A line of news that goes by itself.</summary>
    public static UIObject Toast(Caption caption, Place place, out RichText label)
    {
        var item = Shape(Boxes.Dark with { Radius = 34 }, place,
            Text(caption, Place.Inset(15, 0, 15, 6), out label, 28, Color.White, Alignment.Middle));
        item.Name = "Toast";
        return item;
    }

    /// <summary>A sentence about what its tip points at, below or above.</summary>
    public static UIObject Tooltip(Caption caption, Place place, out RichText label, bool isBelow = false)
    {
        var item = Shape(Boxes.Dark with { Radius = 22 }, place,
            Text(caption, Place.Inset(9, 7, 9, 13), out label, 24, Color.White, Alignment.Middle, wraps: true),
            Icon("tip", isBelow ? Place.Top(0, -46, 48, 48) : Place.Bottom(0, -46, 48, 48), out _));
        item.Name = "Tooltip";
        if (isBelow)
            item.Children[1].LocalScale = new(1, -1, 1);
        return item;
    }
}
