namespace MonsterFive;

/// <summary>Attacks too fast to be hit, under a <see cref="NinjaDashBuff"/>.</summary>
public sealed class NinjaDash : UntouchableAttack;
