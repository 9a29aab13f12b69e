/*
 * Writes an arena's name and fame range into a header row of the ranking.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The row that heads an arena's players, with the fame that the arena spans.</summary>
public sealed class UILeaderboardArenaEntry : BaseCell
{
    private ArenaRowFace _face;

    public static UIObject Build(Place place)
    {
        var cell = new UILeaderboardArenaEntry();
        return ArenaRowFace.Build(place, out cell._face).With(cell);
    }

    public override void UpdateContent(object data)
    {
        var rank = (RankDef)data;
        // Relies on RankDefs being sorted by rising points. With arenas from 400 and 800, the
        // first shows "400 - 799" and the last "800+".
        var next = GameDataManager.Instance.RankDefs.Find(other => other.minRankPoints > rank.minRankPoints);
        _face.Name.Text = LocalizationManager.GetLocalizedValue(rank.localizedNameKey);
        _face.FameRange.Text = next == null ? $"{rank.minRankPoints}+" : $"{rank.minRankPoints} - {next.minRankPoints - 1}";
    }
}
