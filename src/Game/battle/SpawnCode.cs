namespace MonsterFive;

/// <summary>What a battle server spawns, by the number that stands for its template on the network.</summary>
public enum SpawnCode : byte
{
    Battle,
    Player,
    Monster,
}
