/*
 * Writes one ranking entry into a player's row and marks the user's own.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A player's row in a ranking.</summary>
public sealed class UILeaderboardPlayerEntry : BaseCell
{
    private RankRowFace _face;

    public static UIObject Build(Place place)
    {
        var cell = new UILeaderboardPlayerEntry();
        return RankRowFace.Build(place, out cell._face).With(cell);
    }

    public override void UpdateContent(object data)
    {
        var entry = (LeaderboardEntry)data;
        // Positions count from 0, so the first player shows "#1".
        _face.Position.Text = $"#{entry.Position + 1}";
        _face.Name.Text = RichText.Literal(entry.DisplayName ?? "");
        _face.Fame.Text = $"{entry.StatValue}";
        // Set for others too, so a cell that showed the user before loses the mark.
        _face.IsOwn = entry.PlayerId == GameManager.Instance.UserData.PlayerId;
    }
}
