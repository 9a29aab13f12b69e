/*
 * Shows one past season as a header with three rows for its winners. Build creates the cell and
 * its rows once, and UpdateContent writes a season into them. It writes each row, filled or not,
 * so nothing of an earlier season stays.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A past season with its three winners.</summary>
public sealed class UIHallOfFameEntry : BaseCell<HallOfFameEntry>
{
    private const float HeaderHeight = 64;
    private const float RowHeight = 82;
    private const float Gap = 8;

    private readonly RankRowFace[] _winners = new RankRowFace[3];
    private RichText _seasonLabel;

    public static UIObject Build(float width)
    {
        var cell = new UIHallOfFameEntry();
        var header = Widgets.Shape(Boxes.Arena, Place.At(0, 0, width, HeaderHeight),
            Widgets.Icon("crown", Place.At(18, 4, 48, 48)),
            Widgets.Value(Place.Inset(80, 0, 20, 0), out cell._seasonLabel, 34, Alignment.MiddleLeft));
        var rows = Enumerable.Range(0, cell._winners.Length).Select(slot =>
        {
            // The rows start at 72, 162 and 252. The last ends at 252 + 82 = 334, which is also
            // the cell's height below: 64 + 3 * 90.
            var y = HeaderHeight + Gap + slot * (RowHeight + Gap);
            return RankRowFace.Build(Place.At(0, y, width, RowHeight), out cell._winners[slot]);
        });
        return new("Season", Place.At(0, 0, width, HeaderHeight + cell._winners.Length * (RowHeight + Gap)))
        {
            Components = [cell],
            Children = [header, .. rows],
        };
    }

    public override void UpdateContent(HallOfFameEntry item)
    {
        _seasonLabel.Text = $"{LocalizationManager.GetLocalizedValue("Season")} {item.SeasonId}";
        foreach (var (slot, row) in _winners.Index())
        {
            // A missing list or too few winners give null here, and the row shows dashes.
            var winner = item.Winners?.ElementAtOrDefault(slot);
            row.Position.Text = $"#{slot + 1}";
            row.Name.Text = RichText.Literal(winner?.DisplayName ?? "-");
            row.Fame.Text = winner == null ? "-" : $"{winner.Fame}";
        }
    }
}
