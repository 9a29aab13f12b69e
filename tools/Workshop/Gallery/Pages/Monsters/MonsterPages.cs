/*
 * Draws the monsters from their baked textures, six races to a page, with one page awake and one
 * asleep. All yields the entries, and each builds its pictures only when it is opened. A page has
 * a column for each race and four rows: front and back in the base skin, then the same in frost.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>All monsters as the game colours them, from both sides.</summary>
internal static class MonsterPages
{
    /// <summary>
    /// Columns are 300 apart, so the sixth picture ends at 1826.
    /// </summary>
    private const int RacesPerPage = 6;

    [EntryTable]
    public static IEnumerable<Entry> All() =>
        from races in Enumerable.Range(1, Samples.RaceCount).Chunk(RacesPerPage)
        from sleep in new[] { "", ", asleep" }
        select new Entry("Monsters", $"Races {races[0]} to {races[^1]}{sleep}", 1, () => BuildBodies(races, sleep != ""));

    /// <summary>Front and back in both skins.</summary>
    private static UIObject BuildBodies(int[] races, bool areAsleep) => BuildPage(
        from skin in new[] { "base", "frost" }.Index()
        from side in new[] { "front", "back" }.Index()
        from race in races.Index()
        select BuildBody($"{race.Item}", skin.Item, side.Item, areAsleep,
            Place.At(70 + race.Index * 300, 16 + (skin.Index * 2 + side.Index) * 264, 256, 256)));

    private static UIObject BuildBody(string race, string skin, string side, bool isAsleep, Place place)
    {
        var look = new MonsterSkinData(race, skin);
        // The colours come from the skin's definition for this race, so the skin must exist and
        // list the race.
        var colors = MonsterColors.Of(GameDataManager.Instance.GetSkinDef(look)!.SkinDefs[race], look);
        var drawing = $"Art/Monsters/{race}_{side}";
        // The drawing has to exist, while the mask is passed on even if it is null.
        var texture = TextureBaker.Instance.GetBakedTexture(
            Assets.Get<Texture>(drawing)!, Assets.Get<Texture>(drawing + "_mask"), null, colors, hasClosedEyes: isAsleep);
        return Widgets.Picture(new Sprite(race, texture), place, out _);
    }

    private static UIObject BuildPage(IEnumerable<UIObject> pictures) => new("Monsters", Place.Fill)
    {
        Components = [new Canvas(), new Image { Color = Color.Hex("8088A6") }],
        Children = [.. pictures],
    };
}
