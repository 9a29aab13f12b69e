namespace MonsterFive;

/// <summary>Marks a monster that tackles.</summary>
public sealed class TackleBuff : BuffControllerBase;
