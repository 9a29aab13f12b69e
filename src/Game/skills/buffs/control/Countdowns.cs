namespace MonsterFive;

// Debuffs that only wait. Their rows name the buff that follows.

public sealed class SleepPowder : BuffControllerBase;

public sealed class ThunderboltPreStun : BuffControllerBase;

/// <summary>The server deals its damage when its time is up.</summary>
public sealed class AftershockDebuff : BuffControllerBase;
