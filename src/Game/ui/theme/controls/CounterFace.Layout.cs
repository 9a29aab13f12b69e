using MonsterFive.Engine;

namespace MonsterFive;

public partial class CounterFace
{
    /// <param name="icon">Of the currency, among the icons. It also names the counter.</param>
    /// <param name="add">Leads to where more is to be had; without it there is no plus.</param>
    public static UIObject Build(string icon, Place place, out CounterFace face, Action? add = null)
    {
        var (width, height) = place.GetFixedSize();
        var rightMargin = add == null ? 20 : 62;
        var plusPlace = Place.At(width - 54, (height - 54) / 2, 54, 54);
        SceneObject[] plus = add == null ? [] : [Widgets.IconButton("plus", plusPlace, add, ButtonStyle.Small, 30)];
        face = new CounterFace();
        return new(icon, place)
        {
            Components = [face],
            Children =
            [
                Widgets.Shape(Boxes.Counter, Place.At(22, 8, width - 22, height - 16)),
                face._icon = Widgets.Icon(icon, Place.At(0, 0, height, height)),
                Widgets.Value(Place.At(height + 6, 0, width - height - rightMargin, height), out face._label, 34),
                .. plus,
            ],
        };
    }
}
