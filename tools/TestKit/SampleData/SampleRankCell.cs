/*
 * Shows invented rank rows in a scroller without asking for a ranking. BuildList makes the data
 * and the list's controller, whose template calls Build for a cell; UpdateContent then writes one
 * Rank into it.
 */
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>A row of a recycling list that shows a made-up ranking.</summary>
internal sealed class SampleRankCell : BaseCell<SampleRankCell.Rank>
{
    private static readonly string[] Names = ["Tolla", "Oskel", "Ivenn", "Marla", "Dorrim", "Pemma", "Sudri"];

    private RankRowFace _face;

    /// <summary>
    /// Fame falls by whole-number division: with 100 rows the first has 5 and the last 19 have 0.
    /// </summary>
    public static UIObject BuildList(Place place, int rows, out BaseController<Rank> list)
    {
        list = new BaseController<Rank>
        {
            cellObject = new Template(() => Build(place.Size.X)),
            spacing = 10,
            CellData = [.. Enumerable.Range(0, rows).Select(i => new Rank($"#{i + 1}", Names[i % Names.Length], $"{(rows - i) / 20}"))],
        };
        return Widgets.Scroller(place, out _).With(list);
    }

    public override void UpdateContent(Rank item)
    {
        // Sets each text, since a recycled cell still holds its former row.
        _face.Position.Text = item.Position;
        _face.Name.Text = item.Name;
        _face.Fame.Text = item.Fame;
    }

    private static UIObject Build(float width)
    {
        var cell = new SampleRankCell();
        return RankRowFace.Build(Place.At(0, 0, width, 76), out cell._face).With(cell);
    }

    internal sealed record Rank(string Position, string Name, string Fame);
}
