/*
 * Shows monsters as flat pictures on a canvas. The two body pages share BuildBodies, which takes
 * six races from a first number and lays out a row for each pair of skin and side; frost seen from
 * the back is row 1 * 2 + 1 = 3. Portraits instead makes a row for each look and a column for each
 * race.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>All monsters as the game colours them.</summary>
internal static class MonsterPages
{
    private const int Races = 12;
    /// <summary>
    /// Also the number of columns on a body page, so the second page starts at race 1 + 6 = 7.
    /// </summary>
    private const int Half = Races / 2;

    [Entry("Monsters", "Races 1 to 6")]
    public static SceneObject FirstHalf() => BuildBodies(1);

    [Entry("Monsters", "Races 7 to 12")]
    public static SceneObject SecondHalf() => BuildBodies(1 + Half);

    [Entry("Monsters", "Portraits in all colours", Seconds = 4)]
    public static SceneObject Portraits()
    {
        // Seven looks make seven rows. The first four set all four colour indices to the same
        // number, 0 to 3. The race is left empty, since Samples.Show receives it separately.
        MonsterSkinData[] looks =
        [
            .. Enumerable.Range(0, 4).Select(color => new MonsterSkinData("", "base") { color1Index = color, color2Index = color, color3Index = color, color4Index = color }),
            new("", "base") { chromaIndex = 1 }, new("", "frost"), new("", "frost") { color1Index = 1, color2Index = 2 },
        ];
        return BuildPage(looks.SelectMany((look, row) => Enumerable.Range(1, Races).Select(race =>
        {
            var item = Widgets.Face(Place.At(24 + (race - 1) * 157, 20 + row * 151, 145, 140), out var head);
            Samples.Show(head, race, look);
            return item;
        })));
    }

    /// <summary>Front and back in both skins.</summary>
    private static UIObject BuildBodies(int firstRace) => BuildPage(
        from skin in new[] { "base", "frost" }.Index()
        from side in new[] { "front", "back" }.Index()
        from column in Enumerable.Range(0, Half)
        select BuildBody($"{firstRace + column}", skin.Item, side.Item, Place.At(70 + column * 300, 16 + (skin.Index * 2 + side.Index) * 264, 256, 256)));

    /// <summary>
    /// Bakes the race's colours into its drawing. The skin must have a definition for this race,
    /// and the drawing must exist; the mask is looked up under the same name with _mask added.
    /// </summary>
    private static UIObject BuildBody(string race, string skin, string side, Place place)
    {
        var look = new MonsterSkinData(race, skin);
        var colors = MonsterColors.Of(GameDataManager.Instance.GetSkinDef(look)!.SkinDefs[race], look);
        var drawing = $"Art/Monsters/{race}_{side}";
        var texture = TextureBaker.Instance.GetBakedTexture(Assets.Get<Texture>(drawing)!, Assets.Get<Texture>(drawing + "_mask"), null, colors);
        return Widgets.Picture(new Sprite(race, texture), place, out _);
    }

    /// <summary>
    /// The callers pass lazy queries, so their pictures are built only here, as the spread fills
    /// Children.
    /// </summary>
    private static UIObject BuildPage(IEnumerable<UIObject> pictures) => new("Monsters", Place.Fill)
    {
        Components = [new Canvas(), new Image { Color = Color.Hex("8088A6") }],
        Children = [.. pictures],
    };
}
