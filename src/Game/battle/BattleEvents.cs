using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What happens in the battle as a whole. The events outlive a battle; the game's start-up clears them.</summary>
public static class BattleEvents
{
    public static GameEvent ClientOnBattleSpawned { get; } = new();

    public static GameEvent ClientOnAllMonstersReady { get; } = new();

    public static GameEvent ClientCameraShake { get; } = new();

    public static GameEvent<Projectile> ClientOnProjectileSpawned { get; } = new();

    /// <summary>Brings a new object that shares only its entity's id with the one that ends.</summary>
    public static GameEvent<Projectile> ClientOnProjectileDestroyed { get; } = new();

    public static GameEvent<Beam> ClientOnBeamSpawned { get; } = new();

    /// <inheritdoc cref="ClientOnProjectileDestroyed"/>
    public static GameEvent<Beam> ClientOnBeamDestroyed { get; } = new();

    /// <summary>A monster comes onto the field.</summary>
    public static GameEvent<MonsterController> ClientOnMonsterControllerSpawnEnter { get; } = new();

    /// <summary>A monster has its data, skills and entities.</summary>
    public static GameEvent<MonsterController> ClientOnMonsterControllerInit { get; } = new();

    public static GameEvent<Battle> ServerOnBattleEnded { get; } = new();

    /// <summary>Between two battles, so that no listener of the old one hears the next.</summary>
    public static void RemoveAllClientListeners()
    {
        ClientOnBattleSpawned.RemoveAll();
        ClientOnAllMonstersReady.RemoveAll();
        ClientCameraShake.RemoveAll();
        ClientOnProjectileSpawned.RemoveAll();
        ClientOnProjectileDestroyed.RemoveAll();
        ClientOnBeamSpawned.RemoveAll();
        ClientOnBeamDestroyed.RemoveAll();
        ClientOnMonsterControllerSpawnEnter.RemoveAll();
        ClientOnMonsterControllerInit.RemoveAll();
    }
}
