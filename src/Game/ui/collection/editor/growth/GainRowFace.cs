/*
 * Shows one gain as a row with icon, caption, value and increment. Build makes the row, Hide takes
 * it away, and Reveal fills in the texts and plays the entrance.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One thing that a level-up brings: a value with its increment, or the name of a skill or style.</summary>
public sealed class GainRowFace : UIComponent
{
    /// <summary>
    /// The row moves in and fades up within 0.3 seconds, and only then does the increment grow,
    /// until 0.6. The paths name objects from Build, so "Pivot" and "Increment" must keep their
    /// names.
    /// </summary>
    private static readonly Clip Enter = new("Enter", 0.6)
    {
        Parts =
        [
            new("Pivot") { Position = [(0, 120, 0), (0.3, 0, 0, Ease.OutBack)], Alpha = [(0, 0), (0.2, 1, Ease.OutQuad)] },
            new("Pivot/Increment") { Scale = [(0, 0), (0.3, 0), (0.6, 1, Ease.OutBack)] },
        ],
    };

    private Image _icon;
    private UIObject _caption;
    private RichText _value;
    private RichText _increment;

    public Image Icon => _icon;

    /// <summary>The key of the caption above the value.</summary>
    public string CaptionKey { set => _caption.Get<LocalizedRichText>()!.key = value; }

    public RichText Value => _value;

    /// <summary>
    /// The clip moves the pivot and not the row itself, whose place can then be left to a layout
    /// such as the one in the level-up window. The fader on the pivot serves the clip's alpha.
    /// </summary>
    public static UIObject Build(string icon, string caption, out GainRowFace face)
    {
        face = new GainRowFace();
        var pivot = Widgets.Shape(Boxes.Dark, Place.Fill,
            Widgets.Icon(icon, Place.At(18, 10, 104, 104), out face._icon),
            face._caption = Widgets.Text(caption, Place.At(144, 10, 500, 40), 30, Theme.Soft),
            Widgets.Heading(Caption.None, Place.At(144, 48, 500, 64), out face._value, 56, Color.White),
            Widgets.Value(Place.At(490, 20, 160, 84), out face._increment, 68).Named("Increment"));
        face._increment.Color = Theme.GoodNews;
        return new("Row", Place.At(0, 0, 680, 138)) { Components = [face], Children = [pivot.With(new GroupFader()).Named("Pivot")] };
    }

    public void Hide() => Object.Active = false;

    /// <summary>
    /// Texts and activation come before the clip, so it starts on a visible row with its new
    /// content. A gain without a number, such as a skill's name, leaves the increment empty.
    /// </summary>
    public void Reveal(string value, string increment = "")
    {
        _value.Text = value;
        _increment.Text = increment;
        Object.Active = true;
        Object.CustomPlayAnimation(Enter, ClipEnd.Stop);
    }
}
