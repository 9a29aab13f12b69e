using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The pieces of the search screen that the tutorial's search has too.</summary>
public static class VersusFace
{
    /// <summary>Its right half is dark.</summary>
    public const string WaitingGround = "Art/Backgrounds/versus_wait";
    public const string FoundGround = "Art/Backgrounds/versus";

    public static UIObject BuildWaitingGround() => Widgets.Picture(WaitingGround, Place.Fill);

    public static UIObject BuildFoundGround() => Widgets.Picture(FoundGround, Place.Fill);

    /// <summary>The letters between the two sides, named "Versus".</summary>
    public static UIObject BuildSign() =>
        Widgets.Heading(Caption.Plain("VS"), Place.At(800, 330, 320, 200), 170, Theme.Gold, Alignment.Middle, outlined: true)
            .Named("Versus");

    /// <summary>The banner across the top, named "Status".</summary>
    public static UIObject BuildStatus(Caption caption, out RichText label)
    {
        var text = Widgets.Heading(caption, Place.Inset(35, 0, 35, 4), out label, 58, Color.White, Alignment.Middle, outlined: true);
        return Widgets.Shape(Boxes.Dark with { Radius = 58 }, Place.At(410, 40, 1100, 112), text).Named("Status");
    }
}
