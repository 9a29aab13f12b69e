namespace MonsterFive;

/// <summary>The last battles of a player.</summary>
public class PlayerBattleLog;
