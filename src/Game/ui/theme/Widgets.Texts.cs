/*
 * Builds the text objects of the interface. The title, heading and value methods all end in the
 * Heading overload that makes the label, and sentences end in the matching Text overload; these
 * two choose the font, size and line height. Both pass the new label to Letters, which sets what
 * the two kinds share and puts the label on an object. Callers that change the text later keep the
 * label from the out parameter.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Texts. One that is too long for its place gets a smaller font size.</summary>
public static partial class Widgets
{
    internal const float OutlineWidth = 0.1f;

    /// <summary>The title of a popup; by default across its top.</summary>
    public static UIObject Title(Caption caption, Place? place = null) => Title(caption, out _, place);

    public static UIObject Title(Caption caption, out RichText label, Place? place = null) =>
        Heading(caption, place ?? Theme.TitlePlace, out label, 56, align: Alignment.Middle);

    /// <summary>The title of a page, in its upper left corner.</summary>
    public static UIObject PageTitle(Caption caption, Place? place = null) =>
        Heading(caption, place ?? Place.At(32, 20, 600, 88), 64, Color.White, outlined: true);

    /// <summary>Headings, labels, names and numbers.</summary>
    public static UIObject Heading(Caption caption, Place place, float size = 40, Color? color = null,
        Alignment align = Alignment.MiddleLeft, bool outlined = false) => Heading(caption, place, out _, size, color, align, outlined);

    public static UIObject Heading(Caption caption, Place place, out RichText label, float size = 40, Color? color = null,
        Alignment align = Alignment.MiddleLeft, bool outlined = false)
    {
        label = new() { Font = Theme.HeadingFont, FontSize = size, LineHeight = 1 };
        return Letters(caption, place, label, color, align, outlined);
    }

    /// <summary>A number or short word on colour or scenery.</summary>
    public static UIObject Value(Place place, out RichText label, float size = 34, Alignment align = Alignment.Middle) =>
        Heading(Caption.None, place, out label, size, Color.White, align, outlined: true);

    /// <summary>Sentences.</summary>
    public static UIObject Text(Caption caption, Place place, float size = 28, Color? color = null,
        Alignment align = Alignment.MiddleLeft, bool outlined = false, bool wraps = false) =>
        Text(caption, place, out _, size, color, align, outlined, wraps);

    public static UIObject Text(Caption caption, Place place, out RichText label, float size = 28, Color? color = null,
        Alignment align = Alignment.MiddleLeft, bool outlined = false, bool wraps = false)
    {
        label = new() { Font = Theme.TextFont, FontSize = size, Wraps = wraps, LineHeight = wraps ? 1.15f : 1.08f };
        return Letters(caption, place, label, color, align, outlined);
    }

    /// <summary>
    /// Expects a label whose font size is already set, since the lower limit for shrinking is
    /// derived from it.
    /// </summary>
    private static UIObject Letters(Caption caption, Place place, RichText label, Color? color, Alignment align, bool outlined)
    {
        // Without a colour the text is drawn in ink, the same colour as the outline, so outlined
        // texts are given a lighter one by their callers here.
        label.Color = color ?? Theme.Ink;
        label.Alignment = align;
        label.Outline = outlined ? OutlineWidth : 0;
        label.OutlineColor = Theme.Ink;
        // Half the size is the limit: a heading of 40 may shrink to 20, and a text of 28 to 14.
        label.MinimumFontSize = label.FontSize / 2;
        label.AutoSize = true;
        label.TakesHits = false;
        // A key is left to the LocalizedRichText added below; other captions have no such
        // component, so their text is set here.
        if (!caption.IsKey)
            label.Text = RichText.Literal(caption.Text);
        return new(caption.Text, place)
        {
            Components = caption.IsKey ? [label, new LocalizedRichText { key = caption.Text, forceAutoSizeOnEnable = false }] : [label],
        };
    }
}
