/*
 * Builds one gallery page for each of the first five themes in ArenaTheme.All, with its own pair
 * of numbers for the two sides. The index picks the theme, so reordering that list would put a
 * scene under the wrong page name.
 */
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

internal static class ArenaPages
{
    [Entry("Arenas", "Tea Garden")]
    public static SceneObject TeaGarden() => Stage.Build(ArenaTheme.All[0], own: 1, other: 7);

    [Entry("Arenas", "Mill Roof", Seconds = 4)]
    public static SceneObject MillRoof() => Stage.Build(ArenaTheme.All[1], own: 5, other: 12);

    [Entry("Arenas", "Kiln Yard", Seconds = 4)]
    public static SceneObject KilnYard() => Stage.Build(ArenaTheme.All[2], own: 8, other: 3);

    [Entry("Arenas", "Salt Harbour", Seconds = 4)]
    public static SceneObject SaltHarbour() => Stage.Build(ArenaTheme.All[3], own: 11, other: 9);

    [Entry("Arenas", "Star Library", Seconds = 4)]
    public static SceneObject StarLibrary() => Stage.Build(ArenaTheme.All[4], own: 10, other: 6);
}
