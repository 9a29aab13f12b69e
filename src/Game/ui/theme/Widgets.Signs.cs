using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Small signs that have no states of their own.</summary>
public static partial class Widgets
{
    /// <summary>A clock icon with a time beside it.</summary>
    public static UIObject Timer(Place place, out RichText label, float size = 28)
    {
        var height = place.GetFixedSize().Height;
        return Shape(Boxes.Pill, place,
            Icon("timer", Place.At(10, 4, height - 8, height - 8)),
            Heading(Caption.None, Place.Inset(height + 6, 0, 10, 0), out label, size, Color.White, Alignment.Middle)).Named("Timer");
    }

    /// <summary>A card with an icon, and a value below what it means.</summary>
    public static UIObject StatCard(string icon, Caption caption, Place place, out RichText value)
    {
        var width = place.GetFixedSize().Width;
        return Shape(Boxes.Card, place,
            Icon(icon, Place.At(16, 18, 80, 80)),
            Text(caption, Place.At(110, 10, width - 130, 38), 28, Theme.Dim),
            Heading(Caption.None, Place.At(110, 46, width - 130, 60), out value, 52)).Named(caption.Text);
    }

    /// <summary>A round badge with the number of things that wait for the player.</summary>
    public static UIObject Badge(Caption caption, Place place, out RichText label, Color? color = null)
    {
        var style = Boxes.Badge with { Fill = color ?? Theme.Danger };
        var size = place.GetFixedSize().Height > 44 ? 30 : 26;
        return Shape(style, place, Heading(caption, Place.Fill, out label, size, Color.White, Alignment.Middle, outlined: true))
            .Named("Badge");
    }

    /// <summary>A badge for the corner of a main tab, to be passed to that tab.</summary>
    public static UIObject Badge(Caption caption, out RichText label) =>
        Badge(caption, Place.At(MainTabWidth - 46, -14, 50, 50), out label);

    /// <summary>A rotating loading indicator.</summary>
    public static UIObject Spinner(Place place) => Icon("spinner", place).With(new LoadingEffect());

    /// <summary>A coloured loading indicator for paper, on which the white one cannot be seen.</summary>
    public static UIObject Spinner(Place place, Color color)
    {
        var spinner = Spinner(place);
        spinner.Get<Image>()!.Color = color;
        return spinner;
    }

    /// <summary>The same, but it appears only if the loading lasts.</summary>
    public static UIObject LateSpinner(Place place) =>
        Spinner(place, Theme.Calm).With(new GroupFader(), new ClipPlayer(Motions.AppearLate) { PlaysOnActivation = true });

    /// <summary>A tick on a white disc.</summary>
    public static UIObject Tick(Place place) => Shape(Boxes.Disc, place, Icon("check", Place.Inset(6, 6, 6, 6)));

    /// <summary>A plain colour that dims what lies below it.</summary>
    public static UIObject Veil(Color color, Corners radius) => Shape(new() { Fill = color, Radius = radius }, Place.Fill);

    /// <summary>A shape that extends beyond its parent by a width; put before a picture, it shows as a ring around that.</summary>
    public static UIObject Ring(float width, float corner, Color color) =>
        Shape(new() { Radius = corner + width, Fill = color }, Place.Inset(-width, -width, -width, -width));

    /// <summary>The gold ring around a turbo skill's icon of the given side.</summary>
    public static UIObject TurboRing(Place place, float side, float corner)
    {
        // Icons leave a fiftieth of their side free.
        var margin = side * 0.02f;
        return new("Turbo", place) { Children = [Ring(10 - margin, corner, Theme.Ink), Ring(6 - margin, corner, Theme.Gold)] };
    }
}
