namespace MonsterFive;

// Buffs whose classes have no rules. Their rows give them icons and effects, and a server may act on them.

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
