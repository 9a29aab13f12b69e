/*
 * Shows a player's name and fame in a strip that is mirrored for the opponent. Build creates the
 * panel first, so that the widget builders can fill its text fields. Follow subscribes to the
 * player's sync events, and Unfollow takes the same handlers off again.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A player's name and fame.</summary>
public sealed class UIBattlePlayerInfoPanel : UIPlayerPanel
{
    /// <summary>The tutorial hides it.</summary>
    public UIObject famePanel;

    private RichText _playerNameText;
    private RichText _fameText;

    /// <summary>The name stands on the outer side.</summary>
    public static UIObject Build(Place place, bool isLocal)
    {
        var panel = new UIBattlePlayerInfoPanel { isLocalPlayerPanel = isLocal };
        var align = isLocal ? Alignment.MiddleLeft : Alignment.MiddleRight;
        // The local name spans 0 to 240 and the fame 256 to 400; for the opponent the fame spans 0
        // to 144 and the name 160 to 400.
        panel.famePanel = Widgets.Heading(
            Caption.None, Place.At(isLocal ? 256 : 0, 0, 144, 48), out panel._fameText, 32, Theme.Fame, align);
        return panel.BuildPanel(isLocal ? "PlayerInfo" : "EnemyInfo", place, BattleMotions.FromAbove, takesHits: false,
            Widgets.Value(Place.At(isLocal ? 0 : 160, 0, 240, 48), out panel._playerNameText, 36, align),
            panel.famePanel);
    }

    public void OnNameSynced() => _playerNameText.Text = RichText.Literal(Player?.PlayerName ?? "");

    public void OnFameSynced() => _fameText.Text = $"<sprite=\"ui_icons\" index=2> {Player?.fame.Value}";

    protected override void Follow(Player player)
    {
        player.OnNameSyncedEvent += OnNameSynced;
        player.OnFameSyncedEvent += OnFameSynced;
        // Writes both texts now, since the events only tell of later syncs.
        OnNameSynced();
        OnFameSynced();
    }

    protected override void Unfollow(Player player)
    {
        player.OnNameSyncedEvent -= OnNameSynced;
        player.OnFameSyncedEvent -= OnFameSynced;
    }
}
