namespace MonsterFive;

// In these the battle runs freely, until its scene ends.

public sealed class Tutorial1_BeatEnemy : TutorialBattleState;

public sealed class Tutorial1_PostBattle : TutorialBattleState;

public sealed class Tutorial4_BeatEnemy : TutorialBattleState;

public sealed class Tutorial7_BeatEnemy : TutorialBattleState;
