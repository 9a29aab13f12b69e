using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The battle as it runs on a client.</summary>
public partial class Battle
{
    private bool _clientInitialized;

    /// <summary>Holds all monsters, projectiles and players until <see cref="UnfreezeBattle"/>.</summary>
    /// <param name="caller">Freezes nothing, but is noted.</param>
    public void FreezeBattle(MonsterController? caller = null)
    {
        if (caller == null)
            FreezeBattleExcluding([]);
        else if (!monstersToExcludeFromFreezingThisFrame.Contains(caller))
            monstersToExcludeFromFreezingThisFrame.Add(caller);
    }

    public void FreezeBattleExcluding(List<MonsterController> excludedMonsters)
    {
        if (!isFrozen.Value)
            SetFrozen(true, excludedMonsters);
    }

    public void UnfreezeBattle()
    {
        if (isFrozen.Value)
            SetFrozen(false, []);
    }

    protected override void OnStart() => BattleEvents.ClientOnBattleSpawned.Raise();

    protected override void OnStep() => TimeInCurrentState += Clock.FrameTime;

    // The server may send the start to all and to the owner; the first one counts.
    private void Initialize(string call, int battleDuration, States state, float timeInState)
    {
        Engine.Log.Info(call + ":  state={0}, timeInState={1}", state, timeInState);
        if (_clientInitialized)
            return;
        _clientInitialized = true;
        Object.Active = true;
        (BattleDuration, CurrentState, TimeInCurrentState) = (battleDuration, state, timeInState);
        Monsters.AddRange(Scenes.FindAll<MonsterController>());
        Players = Scenes.FindAll<Player>();
        BattleEvents.ClientOnAllMonstersReady.Raise();
        AllMonstersReady = true;
    }

    private void SetFrozen(bool frozen, List<MonsterController> excluded)
    {
        foreach (var monster in Monsters)
        {
            if (excluded.Contains(monster))
                continue;
            monster.TimeScale = frozen ? 0 : 1;
            if (monster.OwnerPlayer is { } player)
                player.InputEnabled = !frozen;
        }
        isFrozen.Value = frozen;
    }
}
