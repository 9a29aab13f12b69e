using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A part of the HUD that tells about the local player or the opponent.</summary>
public abstract class UIPlayerPanel : UIHudPanel
{
    public bool isLocalPlayerPanel = true;

    private Battle? _battle;

    /// <summary>Null until it is initialised, and in a battle without this side.</summary>
    public Player? Player { get; private set; }

    public void Initialize()
    {
        StopListening();
        _battle = Scenes.Find<Battle>();
        var local = BattleUtils.GetLocalPlayer();
        Player = isLocalPlayerPanel ? local : _battle?.Players?.Find(player => player.TeamNumber != local?.TeamNumber);
        _battle?.StateChangedEvent += OnBattleStateChanged;
        if (Player != null)
            Follow(Player);
    }

    public override void Show()
    {
        if (Player != null)
            base.Show();
    }

    public virtual void OnBattleStateChanged(Battle.States? state)
    {
        if (state is not (Battle.States.POSTBATTLE or Battle.States.AFTERMATCH))
            return;
        Object.FadeAway();
        StopListening();
    }

    /// <summary>Shows the player, and subscribes to what changes.</summary>
    protected abstract void Follow(Player player);

    protected abstract void Unfollow(Player player);

    protected override void OnDestroy() => StopListening();

    private void StopListening()
    {
        _battle?.StateChangedEvent -= OnBattleStateChanged;
        if (Player != null)
            Unfollow(Player);
    }
}
