namespace MonsterFive;

// Buffs that only last. Their rows give them icons and effects, and a server may give them a meaning.

public class MoodBase : BuffControllerBase;

public sealed class MoodAngry : MoodBase;

public sealed class MoodLazy : MoodBase;

public sealed class MoodNormal : MoodBase;

public sealed class CurHPPercentBasedPoison : BuffControllerBase;

public sealed class MaxHPPercentBasedPoison : BuffControllerBase;

public sealed class Petra : BuffControllerBase;

public sealed class SandstormBuff : BuffControllerBase;

public sealed class SpikyShell : BuffControllerBase;

public sealed class HeliflorBuff : BuffControllerBase;

public sealed class EndureBuff : BuffControllerBase;

public sealed class AvengerAngel : BuffControllerBase;

public sealed class TargetDependantEffect : BuffControllerBase;
