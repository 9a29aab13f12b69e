/*
 * Builds one colour option: a square look and, below it, a button that rolls new colours or a
 * caption. Without canReRoll no button is made and _reRollButton stays null, which the other
 * methods allow for.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIChromaElementPanel
{
    private const float Side = 224;

    /// <summary>The cell, and below it the button that rolls it; the skin's own colours have a caption there.</summary>
    public static UIObject Build(Place place, bool canReRoll, out UIChromaElementPanel cell)
    {
        cell = new();
        var below = Place.At(0, Side + 24, Side, 84);
        var look = LookCellFace.Build(Place.At(0, 0, Side, Side), out cell._face).With(cell, cell._pressEffect);
        var option = new UIObject("Option", place) { Children = [look] };
        // The button hangs on the option and not on the look, which keeps it apart from the look's
        // click handler and press effect.
        if (canReRoll)
            PriceFace.Build(below, out cell._reRollButton, ButtonStyle.Calm, cell.OnReRollButtonClicked)
                .Named("ReRoll")
                .SetParent(option, keepPlace: false);
        else
            Widgets.Heading("UIChromaElementPanel_original", below, 34, Theme.Dim, Alignment.Middle).SetParent(look, keepPlace: false);
        return option;
    }
}
