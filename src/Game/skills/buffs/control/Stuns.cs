namespace MonsterFive;

public sealed class Shockwave : Stun;

/// <summary>What a blow with <see cref="ElectrifyBuff"/> leaves.</summary>
public sealed class ElectrifyStun : Stun;

/// <summary>What follows an <see cref="AftershockDebuff"/>.</summary>
public sealed class AftershockStun : Stun;
