/*
 * Shows the head of every race in seven colourings on one page. Build crosses the list of rows
 * with the races, and each row's function turns a race id into the look that BuildHead draws. A
 * new colouring therefore needs only one more function in Rows.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Every race's head: a column a race, a row a colouring.</summary>
internal static class PortraitPage
{
    private const float Gap = 10;
    private const float RowWidth = 1860;

    private static readonly int Races = Samples.RaceCount;

    /// <summary>
    /// The first four rows step all four colour indices together from their default to 3; the
    /// others try the chroma and the frost skin.
    /// </summary>
    private static readonly Func<string, MonsterSkinData>[] Rows =
    [
        race => new(race, "base"),
        race => new(race, "base") { color1Index = 1, color2Index = 1, color3Index = 1, color4Index = 1 },
        race => new(race, "base") { color1Index = 2, color2Index = 2, color3Index = 2, color4Index = 2 },
        race => new(race, "base") { color1Index = 3, color2Index = 3, color3Index = 3, color4Index = 3 },
        race => new(race, "base") { chromaIndex = 1 },
        race => new(race, "frost"),
        race => new(race, "frost") { chromaIndex = 1 },
    ];

    [Entry("Monsters", "Portraits", Seconds = 4)]
    public static SceneObject Build() => new UIObject("Portraits", Place.Fill)
    {
        Components = [new Canvas(), new Image { Color = Theme.NightHigher }],
        Children =
        [
            .. from row in Rows.Index()
            from column in Enumerable.Range(0, Races)
            select BuildHead(row.Item($"{column + 1}"), column, row.Index),
        ],
    };

    private static UIObject BuildHead(MonsterSkinData look, int column, int row)
    {
        // The width is shared out among the races: 12 of them would give a pitch of 155 and heads
        // of 145. Rows stay 152 apart whatever the pitch, so the number of races also decides the
        // gap between rows.
        var pitch = RowWidth / Races;
        var item = HeadFace.BuildFramed(Place.At(36 + column * pitch, 10 + row * 152, pitch - Gap, pitch - Gap), out var head);
        Samples.Show(head, column + 1, look);
        return item;
    }
}
