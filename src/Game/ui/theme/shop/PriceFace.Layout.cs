using MonsterFive.Engine;

namespace MonsterFive;

public partial class PriceFace
{
    public static UIObject Build(Place place, out PriceFace face, ButtonStyle? style = null, Action? click = null)
    {
        var height = place.GetFixedSize().Height;
        face = new PriceFace { _style = (style ?? ButtonStyle.Yes).WithRadius(18) };
        var content = new UIObject("Content", Place.Inset(8, 0, 8, ButtonFace.Lip))
        {
            Components = [Widgets.CentredRow(10)],
            Children =
            [
                Widgets.Picture(Place.Fill, out face._currency).With(new LayoutElement { PreferredWidth = height * 0.62f }),
                Widgets.Value(Place.Fill, out face._amount, MathF.Round(height * 0.56f)),
            ],
        };
        return Widgets.Button(content, place, out face._button, face._style, click).With(face).Named("Price");
    }
}
