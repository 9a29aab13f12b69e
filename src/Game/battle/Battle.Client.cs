/*
 * Runs the client's side of a battle: start-up, clock, projectile flight, beams and freezing.
 * Initialize, reached through the server's start message, collects monsters and players and
 * subscribes to the spawn and destroy events, which from then on maintain Projectiles and Beams.
 * OnStep advances the clock and the projectiles every frame. Freezing goes through SetFrozen,
 * which stops the monsters and their players' input, and sets the flag that makes OnStep skip the
 * projectiles.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The battle as it runs on a client.</summary>
public partial class Battle
{
    private bool _clientInitialized;

    /// <summary>Holds all monsters, projectiles and players until <see cref="UnfreezeBattle"/>.</summary>
    /// <param name="caller">With one nothing is frozen: the caller only joins the monsters to exclude.</param>
    public void FreezeBattle(MonsterController? caller = null)
    {
        if (caller == null)
            FreezeBattleExcluding([]);
        else if (!monstersToExcludeFromFreezingThisFrame.Contains(caller))
            monstersToExcludeFromFreezingThisFrame.Add(caller);
    }

    /// <summary>
    /// Does nothing while the battle is already frozen, so a second call's exclusions have no
    /// effect.
    /// </summary>
    public void FreezeBattleExcluding(List<MonsterController> excludedMonsters)
    {
        if (!isFrozen.Value)
            SetFrozen(true, excludedMonsters);
    }

    public void UnfreezeBattle()
    {
        // The empty list matters: monsters left out of the freeze are reset to normal speed as
        // well.
        if (isFrozen.Value)
            SetFrozen(false, []);
    }

    public void DestroyProjectile(Projectile projectile) => Projectiles.Remove(projectile);

    public void DestroyBeam(Beam beam)
    {
        // Only a beam still in the list is ended, so a repeated call doesn't end it twice.
        if (Beams.Remove(beam))
            beam.ExternalDestroy();
    }

    public void DestroyBeamsFromMonster(MonsterController monster)
    {
        // Backwards, because DestroyBeam removes the current entry and shifts those after it.
        for (var i = Beams.Count - 1; i >= 0; i--)
        {
            if (Beams[i].Caster == monster)
                DestroyBeam(Beams[i]);
        }
    }

    protected override void OnStart() => BattleEvents.ClientOnBattleSpawned.Raise();

    protected override void OnStep()
    {
        // Counts on during a freeze; only the projectiles below stand still.
        TimeInCurrentState += Clock.FrameTime;
        if (isFrozen.Value)
            return;
        // Backwards, so that a projectile may remove itself during its update without another
        // being skipped.
        for (var i = Projectiles.Count - 1; i >= 0; i--)
            Projectiles[i].OnUpdate(Clock.FrameTime);
    }

    // The server may send the start to all and to the owner; the first one counts.
    private void Initialize(string call, int battleDuration, States state, float timeInState)
    {
        Engine.Log.Info(call + ":  state={0}, timeInState={1}", state, timeInState);
        if (_clientInitialized)
            return;
        // Set before the subscriptions, which a second start would double, adding each projectile
        // and beam twice.
        _clientInitialized = true;
        Object.Active = true;
        BattleDuration = battleDuration;
        CurrentState = state;
        TimeInCurrentState = timeInState;
        Monsters.AddRange(Scenes.FindAll<MonsterController>());
        Players = Scenes.FindAll<Player>();
        Listen(BattleEvents.ClientOnProjectileSpawned, OnProjectileSpawned);
        Listen(BattleEvents.ClientOnProjectileDestroyed, OnProjectileDestroyed);
        Listen(BattleEvents.ClientOnBeamSpawned, OnBeamSpawned);
        Listen(BattleEvents.ClientOnBeamDestroyed, OnBeamDestroyed);
        // Raised once the lists are filled, so listeners can use them; AllMonstersReady is still
        // false while they run.
        BattleEvents.ClientOnAllMonstersReady.Raise();
        AllMonstersReady = true;
    }

    private void OnProjectileSpawned(Projectile projectile) => Projectiles.Add(projectile);

    private void OnBeamSpawned(Beam beam) => Beams.Add(beam);

    // The message has brought an object of its own, so the one that ends is found by its entity's id.
    private void OnProjectileDestroyed(Projectile ended)
    {
        if (Projectiles.Find(projectile => projectile.boundEntityId == ended.boundEntityId) is { } projectile)
            DestroyProjectile(projectile);
    }

    private void OnBeamDestroyed(Beam ended)
    {
        if (Beams.Find(beam => beam.boundEntityId == ended.boundEntityId) is { } beam)
            DestroyBeam(beam);
    }

    private void SetFrozen(bool frozen, List<MonsterController> excluded)
    {
        foreach (var monster in Monsters)
        {
            if (excluded.Contains(monster))
                continue;
            monster.TimeScale = frozen ? 0 : 1;
            // A monster without an owning player only has its time scale changed.
            if (monster.OwnerPlayer is { } player)
                player.InputEnabled = !frozen;
        }
        isFrozen.Value = frozen;
    }
}
