using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Divides a page into nine fields, each with a heading, for small things.</summary>
internal static class FieldPage
{
    /// <param name="field">From 0, row by row. It is 560 wide and 260 high.</param>
    public static void Show(UIObject page, Caption caption, int field, params SceneObject[] items)
    {
        var place = Place.At(56 + field % 3 * 630, 32 + field / 3 * 340, 560, 320);
        var item = new UIObject(caption.Text, place)
        {
            Children =
            [
                Widgets.Text(caption, Place.At(0, 0, 560, 44), 28, Theme.Soft),
                new UIObject("Field", Place.Inset(0, 60, 0, 0)) { Children = items },
            ],
        };
        item.SetParent(page, keepPlace: false);
    }
}
