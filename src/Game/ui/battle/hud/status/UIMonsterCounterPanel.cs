/*
 * Draws a row of markers whose sprites follow a player's count of living monsters and team size.
 * Build lays out the row, and Refresh reassigns every sprite from the player's current values. It
 * runs when a player is followed, when the living count syncs, and when the battle enters its
 * first two states handled here.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One face for each monster of a team: living, fallen, or absent.</summary>
public sealed class UIMonsterCounterPanel : UIPlayerPanel
{
    private const int MarkerCount = 5;

    public bool showInPostBattle;

    private readonly Image[] _monsterMarkers = new Image[MarkerCount];

    public static UIObject Build(Place place, bool isLocal, out UIMonsterCounterPanel counter)
    {
        var (width, side) = place.GetFixedSize();
        // Spreads the markers so that the last one ends at the right edge: a width of 400 and a
        // side of 80 give steps of 80.
        var pitch = (width - side) / (MarkerCount - 1);
        counter = new UIMonsterCounterPanel { isLocalPlayerPanel = isLocal };
        var markers = new SceneObject[MarkerCount];
        for (var i = 0; i < MarkerCount; i++)
            markers[i] = Widgets.Picture(Place.At(i * pitch, 0, side, side), out counter._monsterMarkers[i]);
        return counter.BuildPanel(isLocal ? "PlayerCounter" : "EnemyCounter", place, BattleMotions.FromAbove, takesHits: false, markers);
    }

    /// <summary>Shows the player's own counts, whatever is passed.</summary>
    public void SetValue(int totalMonsters, int aliveMonsters) => Refresh();

    public override void OnBattleStateChanged(Battle.States? state)
    {
        if (state is Battle.States.PREBATTLE or Battle.States.INBATTLE)
            Refresh();
        // With showInPostBattle set, the base class's reaction is skipped for every state, not
        // just after the battle.
        if (!showInPostBattle)
            base.OnBattleStateChanged(state);
    }

    protected override void Follow(Player player)
    {
        player.OnMonstersAliveSyncedEvent += Refresh;
        Refresh();
    }

    protected override void Unfollow(Player player) => player.OnMonstersAliveSyncedEvent -= Refresh;

    private void Refresh()
    {
        if (Player == null)
            return;
        for (var i = 0; i < MarkerCount; i++)
            _monsterMarkers[i].Sprite = Widgets.GetIcon(GetIconName(Player, i));
    }

    private string GetIconName(Player player, int index)
    {
        // With 2 alive in a team of 4, indices 0 and 1 are living, 2 and 3 defeated, and 4 absent.
        if (index < player.MonstersAlive)
            return isLocalPlayerPanel ? "alive" : "alive_enemy";
        return index < player.TotalMonstersInTeam ? "defeated" : "absent";
    }
}
