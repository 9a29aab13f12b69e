/*
 * Builds the card of one battle style, with a tick for the chosen one and an overlay for a locked
 * one. The box is made before the card, as it is both a component of the card and a field whose
 * style Initialize swaps. The whole card is pressable, so a locked one also leads to OnClick.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIStyleElementPanel
{
    public const float Width = 540;
    public const float Height = 326;
    /// <summary>
    /// The tab's grid is 386 - 26 - 14 = 346 high. A row of 288 and the spacing of 24 leave 34 of
    /// the next row in sight; a row of 326 leaves none.
    /// </summary>
    public const float LowHeight = 288;

    public static UIObject Build(out UIStyleElementPanel panel)
    {
        panel = new UIStyleElementPanel { _background = new Box(Boxes.Card) };
        var card = new UIObject("Style", Place.At(0, 0, Width, Height))
        {
            Components = [panel._background, panel],
            Children =
            [
                Widgets.Picture(Place.At(24, 22, 132, 132), out panel._styleIcon),
                Widgets.Heading(Caption.None, Place.At(176, 22, 326, 132), out panel._nameText, 48),
                Widgets.Text(
                    Caption.None, Place.Inset(28, 168, 32, 26), out panel._descriptionText, 30, align: Alignment.UpperLeft, wraps: true),
                panel._selectionMark = Widgets.Tick(Place.TopRight(-14, -14, 68, 68)),
                panel._lockedOverlay = new UIObject("Locked", Place.Fill)
                {
                    Children =
                    [
                        Widgets.Veil(Theme.NightHigher.WithAlpha(0.45f), 18),
                        Widgets.Icon("lock", Place.At(54, 36, 72, 72)),
                        Widgets.Value(Place.At(24, 108, 132, 44), out panel._levelText, 40),
                    ],
                },
            ],
        };
        return Widgets.Pressable(card, panel.OnClick);
    }
}
