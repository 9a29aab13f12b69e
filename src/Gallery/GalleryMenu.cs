/*
 * Builds the menu as one canvas with a button for each entry; a click loads the scene at that
 * entry's address.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>All pages to choose from.</summary>
internal static class GalleryMenu
{
    private const int Rows = 14;

    public static UIObject Build() => new("Menu", Place.Fill)
    {
        Components = [new Canvas(), new Image { Color = Theme.Night }],
        Children = [.. Entries.All.Select(BuildRow)],
    };

    private static UIObject BuildRow(Entry entry, int i)
    {
        var button = new Button();
        button.Click.Add(() => Scenes.Load(entry.Address));
        // Rows fill downwards, then the next column starts: the entry with i = 15 has 15 / 14 = 1
        // and 15 % 14 = 1, so it stands at x 660, y 112.
        return new(entry.Name, Place.At(40 + i / Rows * 620, 40 + i % Rows * 72, 600, 60))
        {
            Components = [new Box(new() { Radius = 16, Fill = Theme.NightHigher }), button],
            Children =
            [
                new UIObject("Name", Place.Inset(20, 0, 20, 0))
                {
                    Components = [new RichText { Font = Assets.Get<Font>("Fonts/Baloo2"), Text = $"{entry.Group}: {entry.Name}", FontSize = 30 }],
                },
            ],
        };
    }
}
