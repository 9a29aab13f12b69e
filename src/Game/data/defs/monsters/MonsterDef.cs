namespace MonsterFive;

/// <summary>A monster race. Its curves are positions in the curve tables named beside them.</summary>
public class MonsterDef
{
    public enum Attribute
    {
        Normal,
        Fire,
        Water,
        Plant,
        Wind,
        Food,
        Evil,
        Light,
        Rainbow,
        Astral,
        Mind,
        Electric,
        Fighter,
        Rock,
        Ki,
        Bug,
    }

    public string name;
    public string monsterRaceID;
    public int raceOrder;
    public string localizedDescription;
    public int flying;

    /// <summary>An <see cref="Attribute"/>, or -1 for none.</summary>
    public int mainAttribute1;
    public int mainAttribute2;

    /// <summary>Candy needed, in "LevelUpCurves".</summary>
    public int levelUpCurve;

    /// <summary>Total attribute points, in "monsterAttributePointsCurves".</summary>
    public int attributePointsCurve;

    /// <summary>Price in gold, in "LevelUpCurves".</summary>
    public int goldLevelUpCurve;

    /// <summary>In "GrowthCurves", like the next two.</summary>
    public int hpGrowthCurve;
    public int mpGrowthCurve;
    public int energyRecoverGrowthCurve;

    public string passiveBuffName;
    public int tierLevel;
    public int tierRate;
    public float entityRadius;
    public string mov_melee_curveName;
    public float mov_melee_stepTime;
    public float mov_melee_waitBetweenSteps;
    public float mov_melee_heightOffset;
    public float mov_melee_stepHeight;
    public float mov_melee_stepLength;
    public float mov_melee_lastStepMultiplier;

    /// <summary>Not 0 removes the race from the game.</summary>
    public int disabled;

    private MonsterMovementParams? _movementParams;

    public string ID => monsterRaceID;

    /// <summary>How the race steps towards its target. All readers share it: copy it before changing anything.</summary>
    public MonsterMovementParams MonsterMovementParams => _movementParams ??= new()
    {
        curveName = mov_melee_curveName,
        stepTime = mov_melee_stepTime,
        waitBetweenSteps = mov_melee_waitBetweenSteps,
        heightOffset = mov_melee_heightOffset,
        stepHeight = mov_melee_stepHeight,
        stepLength = mov_melee_stepLength,
        lastStepMultiplier = mov_melee_lastStepMultiplier,
    };

    /// <summary>None, one or two, each once.</summary>
    public List<Attribute> GetMainAttributes() =>
        [.. new[] { (Attribute)mainAttribute1, (Attribute)mainAttribute2 }.Where(Enum.IsDefined).Distinct()];
}
