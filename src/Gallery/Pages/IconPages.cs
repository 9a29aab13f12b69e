/*
 * Lays out the sprites found under Art/Icons in a grid on one canvas.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

internal static class IconPages
{
    [Entry("Pictures", "Icons")]
    public static SceneObject Icons() => new UIObject("Icons", Place.Fill)
    {
        Components = [new Canvas(), new Image { Color = Theme.NightHigher }],
        Children = [.. Assets.GetAll<Sprite>("Art/Icons").Select(BuildIcon)],
    };

    /// <summary>
    /// Twelve icons make a row: i = 13 goes to x 210, y 210.
    /// </summary>
    private static UIObject BuildIcon(Sprite sprite, int i) => new(sprite.Name, Place.At(60 + i % 12 * 150, 60 + i / 12 * 150, 110, 110))
    {
        Components = [new Image { Sprite = sprite }],
    };
}
