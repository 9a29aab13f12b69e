namespace MonsterFive;

// Buffs whose whole work is the server's.

/// <summary>What an enemy suffers for as long as it stands in a <see cref="FlameOcean"/>.</summary>
public sealed class FlameOceanDebuff : BuffControllerBase;

/// <summary>
/// The shot with which a <see cref="VortexBuff"/> gives back what it has swallowed. Its creation parameter is the damage.
/// </summary>
public sealed class VortexExplosionBuff : BuffControllerBase;

/// <summary>A planet that comes down on its bearer when its time is up.</summary>
public sealed class PlanetBuff : BuffControllerBase;
