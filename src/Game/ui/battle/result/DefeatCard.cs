/*
 * Builds the card once and fills it through Show, which picks one of two layouts from the loss. A
 * skill with a loss gets a small title between a label and the amount; without a loss both vanish
 * and the title takes the height of the icon. Build must come first, as it assigns the fields that
 * Show writes to.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The result screen's card with the <see cref="DefeatReason"/>.</summary>
internal sealed class DefeatCard : UIComponent
{
    private static readonly Place TitlePlace = Place.At(176, 48, 312, 50);

    /// <summary>Without a loss below it.</summary>
    private static readonly Place LoneTitlePlace = Place.At(176, 20, 312, 132);

    private Image _icon;
    private RichText _title;
    private RichText _loss;
    private RichText _advice;
    private UIObject _wound;

    public static UIObject Build(Place place, out DefeatCard card)
    {
        card = new DefeatCard();
        var advicePlace = Place.Inset(20, 8, 20, 8);
        return Widgets.Panel(place,
            Widgets.Picture(Place.At(22, 20, 132, 132), out card._icon),
            Widgets.Heading(Caption.None, TitlePlace, out card._title, 44),
            card._wound = new UIObject("Wound", Place.Fill)
            {
                Children =
                [
                    Widgets.Text("DefeatReason_skill", Place.At(176, 16, 312, 34), 28, Theme.Dim),
                    Widgets.Icon("heart", Place.At(176, 104, 48, 48)),
                    Widgets.Heading(Caption.None, Place.At(236, 100, 252, 56), out card._loss, 48, Theme.Danger),
                ],
            },
            Widgets.Shape(Boxes.Well, Place.At(18, 172, 472, 124),
                Widgets.Text(Caption.None, advicePlace, out card._advice, 32, align: Alignment.Middle, wraps: true))).With(card);
    }

    public void Show(DefeatReason reason)
    {
        // A loss of 35 shows the wound group with "-35" and the title in its narrow place. A loss
        // of 0 still writes "-0", but into the group that is hidden.
        var isSkill = reason.Loss > 0;
        _icon.Sprite = reason.Icon;
        _title.Text = reason.Title;
        _title.Object.Put(isSkill ? TitlePlace : LoneTitlePlace);
        _wound.Active = isSkill;
        _loss.Text = $"-{reason.Loss}";
        _advice.Text = reason.Advice;
    }
}
