/*
 * Builds a price button whose content is a centred row of optional caption, currency and amount,
 * all sized by the button's height. PriceFace.Show later fills in the currency and the amount.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class PriceFace
{
    /// <param name="caption">Stands before the price.</param>
    /// <param name="pays">A click spends the price, and does not only ask first.</param>
    public static UIObject Build(Place place, out PriceFace face, ButtonStyle? style = null, Action? click = null, Caption? caption = null,
        bool pays = false)
    {
        var height = place.GetFixedSize().Height;
        // At a height of 64 the caption gets size 26 and the amount 36.
        SceneObject[] heading = caption is { } text
            ? [Widgets.Heading(text, Place.Fill, MathF.Round(height * 0.4f), Color.White, outlined: true)]
            : [];
        // The style is kept in the face because Show returns to it for an affordable price and
        // derives the grey look from its Off part.
        face = new PriceFace { _style = (style ?? ButtonStyle.Yes).WithRadius(18) };
        var content = new UIObject("Content", Place.Inset(8, 0, 8, ButtonFace.Lip))
        {
            Components = [Widgets.CentredRow(10)],
            Children =
            [
                .. heading,
                Widgets.Picture(Place.Fill, out face._currency).With(new LayoutElement { PreferredWidth = height * 0.62f }),
                Widgets.Value(Place.Fill, out face._amount, MathF.Round(height * 0.56f)),
            ],
        };
        var item = Widgets.Button(content, place, out face._button, face._style, click).With(face).Named("Price");
        // Possible only now, since Widgets.Button has just set the button.
        face._button.Pays = pays;
        return item;
    }
}
