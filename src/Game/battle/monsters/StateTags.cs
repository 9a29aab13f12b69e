namespace MonsterFive;

/// <summary>What a fighting monster is doing. INIT is the time before its first state.</summary>
public enum StateTags
{
    INIT,
    SPAWN,
    IDLE,
    CAST,
    MOVE,
    ATTACK,
    CHANGE,
    DEAD,
    RETREAT,
}
