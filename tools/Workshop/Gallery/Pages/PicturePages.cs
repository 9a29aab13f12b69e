/*
 * Lays out the game's sprites in grids, each with its name beneath, so that a drawing can be found
 * by sight. Entries give a cell size, a number of columns and the asset folders, whose sprites
 * follow one another in the order of the folders. The skill icons are spread over several pages
 * instead. Both ways end in the same Build, which works out the gaps and makes the cells.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The game's drawings with their names, folder by folder.</summary>
internal static class PicturePages
{
    private const float NameHeight = 32;
    /// <summary>
    /// Fixes the number of entries; the icons on each page follow from it, so new icons make the
    /// pages fuller rather than more numerous.
    /// </summary>
    private const int SkillPages = 4;

    [Entry("Pictures", "Icons")]
    public static SceneObject Icons() => Build(110, 12, "Art/Icons");

    [EntryTable]
    public static IEnumerable<Entry> Skills() =>
        from page in Enumerable.Range(0, SkillPages)
        select new Entry("Pictures", $"Skills and buffs {page + 1}", 1, () => BuildSkills(page));

    [Entry("Pictures", "Attributes and styles")]
    public static SceneObject Signs() => Build(160, 8, "Art/attributeIcons", "Art/UI");

    [Entry("Pictures", "Chests, eggs and bundles")]
    public static SceneObject Objects() => Build(220, 7, "Art/Chests", "Art/Eggs", "Art/Bundles", "Art/Trophies");

    [Entry("Pictures", "Tutorial")]
    public static SceneObject Tutorial() => Build(400, 4, "Art/Tutorial");

    [Entry("Pictures", "Open chests and trainers")]
    public static SceneObject Large() => Build(350, 5, "Art/ChestsOpen", "Art/Trainers");

    private static UIObject BuildSkills(int page)
    {
        var icons = Assets.GetAll<Sprite>("Art/skillIcons_2");
        // Rounds up, so that no icon is left over: 50 icons give 13 a page, and the last page gets
        // the remaining 11.
        var perPage = (icons.Count + SkillPages - 1) / SkillPages;
        return Build(120, 14, icons.Skip(page * perPage).Take(perPage));
    }

    private static UIObject Build(int size, int columns, params string[] folders) =>
        Build(size, columns, folders.SelectMany(folder => Assets.GetAll<Sprite>(folder)));

    private static UIObject Build(int size, int columns, IEnumerable<Sprite> sprites)
    {
        // Shares the spare width among the columns and both edges, in whole units. On a screen
        // 1920 wide, 12 columns of 110 leave 600 for 13 gaps, which makes 46 each.
        var gap = (int)(Screen.Width - columns * size) / (columns + 1);
        var cells = sprites.Select(sprite => BuildCell(sprite, size));
        return Samples.Page(Widgets.Grid(Place.Inset(gap, 32, gap - 1, 0), out _, size, size + NameHeight, gap, [.. cells]));
    }

    /// <summary>
    /// The cell is as wide as its picture and NameHeight taller, which is the height that the grid
    /// is given.
    /// </summary>
    private static UIObject BuildCell(Sprite sprite, int size) => new(sprite.Name, Place.Fill)
    {
        Children =
        [
            Widgets.Picture(sprite, Place.At(0, 0, size, size), out _),
            Widgets.Text(Caption.Plain(sprite.Name), Place.At(0, size, size, NameHeight), 24, Theme.Soft, Alignment.Middle),
        ],
    };
}
