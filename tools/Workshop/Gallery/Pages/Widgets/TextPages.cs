/*
 * Builds a gallery page that shows text at several sizes, in several alphabets, with tags, and in
 * boxes that get narrower. Build lays the samples out by fixed page coordinates, with the size
 * samples on the left and the tagged lines and cards on the right. Tagged puts raw text on a
 * label, while BuildRoom repeats one sentence in four cards made by BuildCard.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

internal static class TextPages
{
    /// <summary>
    /// One sentence in two languages. Build puts their blocks at y 290 and 650; a block is 120 +
    /// 210 = 330 high, so the first ends at 620.
    /// </summary>
    private const string English = "Change your monster before it falls: the next one needs two seconds to come in.";
    private const string Spanish = "Cambia de monstruo antes de que caiga: ¡el siguiente tarda dos segundos en entrar!";

    [Entry("Texts", "Sizes, tags and room")]
    public static SceneObject Build() => Samples.Page(
    [
        Widgets.Heading(Plain("VICTORY!"), Place.At(60, 20, 900, 180), 170, Theme.Gold, outlined: true),
        Widgets.Heading(Plain("Fight! 96"), Place.At(60, 200, 900, 110), 96, Color.White, outlined: true),
        .. new[] { 64, 48, 40, 34, 28, 24 }.Select(
            (size, i) => Widgets.Heading(Plain($"Lilita One {size}: 0123456789"), Place.At(60, 330 + i * 66, 860, 70), size, Color.White,
                outlined: i % 2 == 0)),
        .. new[] { 40, 32, 28, 24 }.Select(
            (size, i) => Widgets.Text(
                Plain($"Baloo 2 {size}: ¿Qué tal? Über façade, señor Zoë"), Place.At(60, 744 + i * 56, 860, 60), size, Color.White)),
        Widgets.Heading(Plain("Łukasz Żółć, Nguyễn, Şükrü, Иван"), Place.At(60, 970, 860, 90), 48, Color.White,
            outlined: true),

        Tagged(
            "<color=green>Green</color>, <color=red>red</color>, <color=yellow>yellow</color>, <color=#5DBDFB>a colour of its own</color>",
            40),
        Tagged(
            """Costs <sprite="ui_icons" index=0> 120 or <sprite="ui_icons" index=1> 9 """
            + """<sprite="ui_icons" index=2> <sprite="ui_icons" index=3>""",
            110),
        Tagged("A <link=\"rules\"><color=#5DBDFB>link to the rules</color></link>; unknown <b>tags</b> show as they are", 180),

        .. BuildRoom(English, 290), .. BuildRoom(Spanish, 650),
    ]);

    private static UIObject Tagged(string text, float y)
    {
        // The widget is built with None and the string then goes straight to its label, not
        // through Plain as in the other samples, since its tags are what is on show.
        var item = Widgets.Text(None, Place.At(1000, y, 860, 60), out var label, 34, Color.White);
        label.Text = text;
        return item;
    }

    /// <summary>The same text where it has room, and where it has less and less.</summary>
    private static UIObject[] BuildRoom(string text, float y) =>
    [
        BuildCard(text, Place.At(1000, y, 860, 100), Alignment.MiddleLeft),
        BuildCard(text, Place.At(1000, y + 120, 420, 210), Alignment.Middle),
        BuildCard(text, Place.At(1440, y + 120, 240, 210), Alignment.Middle),
        BuildCard(text, Place.At(1700, y + 120, 140, 210), Alignment.Middle),
    ];

    /// <summary>
    /// Text size 32 and wrapping are the same in the four cards of a block, so they differ only in
    /// room, from 860 wide down to 140, and in alignment.
    /// </summary>
    private static UIObject BuildCard(string text, Place place, Alignment align) =>
        Widgets.Shape(Boxes.Card, place, Widgets.Text(Plain(text), Place.Inset(12, 6, 12, 12), 32, align: align, wraps: true));
}
