/*
 * Checks what a skill does to its target: damage, healing, interruption and the choice of targets.
 * Damage starts from the definition, passes the caster's buffs, is rounded, and then passes the
 * target's buffs. Learn builds a skill for ServedMine from a definition, and the small buffs Times
 * and Trip stand on either side to make each stage visible.
 */
using Attribute = MonsterFive.MonsterDef.Attribute;
using TargetType = MonsterFive.SkillDef.TargetType;

namespace MonsterFive.Game.Tests;

public sealed class SkillEffectTests : RoomTest
{
    /// <summary>
    /// Halves round to the even number: 10.5 gives 10 and 11.5 gives 12. In the fourth case 20 *
    /// 0.75 = 15, and the target's half makes 7.5, which becomes 8. In the last, 10.5 becomes 10
    /// before it is doubled, so the result is 20 and not 21.
    /// </summary>
    [Theory]
    [InlineData(10.5f, 0, 1, 10)]
    [InlineData(11.5f, 0, 1, 12)]
    [InlineData(20, 0.3f, 1, 26)]
    [InlineData(20, -0.25f, 0.5f, 8)]
    [InlineData(10, 0.05f, 2, 20)] // 10.5 is rounded before the target's buffs see it.
    public void DamagePassesTheBuffsOfBothSides(float damage, float casterAdds, float targetTimes, int expected)
    {
        Give(ServedMine, new() { name = "Adds", controllerScript = "DamageAddition", custom = { ["damageAddedPercent"] = casterAdds } });
        ServedTheirs.BuffDebuffs.Add(new Times(targetTimes));
        Assert.Equal(expected, Learn(new() { custom = { ["damage"] = damage } }).CalculateDamageAfterModifiers(ServedTheirs));
    }

    /// <summary>
    /// Zero means that no damage was given, so the buff's own 10 is used: 10 * 1.5 * 2 = 30. A
    /// given 3 becomes 4.5, then 4, then 8.
    /// </summary>
    [Theory]
    [InlineData(0, 30)]
    [InlineData(3, 8)] // 4.5 is rounded before the target's buffs see it.
    public void ABuffDealsItsOwnDamageUnlessItIsGivenOne(int given, int expected)
    {
        Give(ServedMine, new() { name = "Adds", controllerScript = "DamageAddition", custom = { ["damageAddedPercent"] = 0.5f } });
        ServedTheirs.BuffDebuffs.Add(new Times(2));
        var thorns = Give(ServedMine, new() { name = "Thorns", custom = { ["damage"] = 10 } });
        Assert.Equal(expected, thorns.CalculateDamageAfterModifiers(ServedTheirs, given));
    }

    /// <summary>
    /// The script and bonus are the same in each case, so the buff's name alone decides. Orbs leave
    /// out FuryBuff and Sharpen and stay at 20, while ordinary damage rises to 30 with either.
    /// </summary>
    [Theory]
    [InlineData("Adds", 30)]
    [InlineData("FuryBuff", 20)]
    [InlineData("Sharpen", 20)]
    public void OrbsGainFromAllBuffsOfTheirMonsterButTwo(string name, int orbDamage)
    {
        Give(ServedMine, new() { name = name, controllerScript = "DamageAddition", custom = { ["damageAddedPercent"] = 0.5f } });
        var orb = Give(ServedMine, new() { name = "Orb" });
        Assert.Equal(30, orb.CalculateDamageAfterCasterModifiers(ServedMine, 20));
        Assert.Equal(orbDamage, orb.CalculateOrbDamageAfterCasterModifiers(ServedMine, 20));
    }

    [Fact]
    public void DamageAndHealGrowWithTheLevelsOfWhoeverTheSkillComesFrom()
    {
        var skill = Learn(new()
        {
            custom = { ["damage"] = 10, ["baseHeal"] = 20 },
            attributeScaledParams = [.. new[] { "damage", "baseHeal" }.Select(name => new AttributeScaledParam
            {
                paramName = name,
                attribute = Attribute.Fire,
                perLevelScaleAbs = 5,
            })],
        });
        // Each level adds 5. The monster's Fire level of 3 gives 10 + 15 and 20 + 15.
        Assert.Equal((25, 35), (skill.CalculateDamageAfterModifiers(ServedTheirs), skill.CalculateHeal()));
        // A level set on the skill replaces the monster's own and is not added to it: 10 + 7 * 5 =
        // 45.
        skill.mockupAttributeLevels[Attribute.Fire] = new(7);
        Assert.Equal((45, 55), (skill.CalculateDamageAfterModifiers(ServedTheirs), skill.CalculateHeal()));
    }

    /// <summary>
    /// The bonus starts below 30 health; at exactly 30 the damage stays as it is.
    /// </summary>
    [Theory]
    [InlineData(30, 10)]
    [InlineData(29, 20)]
    public void FinishHimHitsTheBadlyHurtTwiceAsHard(int health, int expected)
    {
        ServedTheirs.SetHP(health);
        Assert.Equal(expected, Learn(new()
        {
            controllerScript = "FinishHim",
            custom = { ["damage"] = 10 },
        }).CalculateDamageAfterModifiers(ServedTheirs));
    }

    /// <summary>
    /// The skill names Cast and Idle, and the caster's buff adds Movement to them. A spawning
    /// monster is covered by neither and is not interrupted.
    /// </summary>
    [Theory]
    [InlineData(StateTags.IDLE, true)]
    [InlineData(StateTags.CAST, true)]
    [InlineData(StateTags.MOVE, false)]
    [InlineData(StateTags.MOVE, true, true)]
    [InlineData(StateTags.SPAWN, false, true)]
    public void AHitInterruptsWhatTheSkillOrABuffNames(StateTags state, bool expected, bool withBuff = false)
    {
        ServedTheirs.OnStateChangedInternal(state, -1);
        if (withBuff)
            ServedMine.BuffDebuffs.Add(new Trip());
        Assert.Equal(
            expected,
            Learn(new() { interruptFlags = InterruptFlags.Cast | InterruptFlags.Idle }).DetermineInterruption(ServedTheirs));
    }

    /// <summary>
    /// The index matters for Single alone, where 1 picks Z and a value outside the list gives null.
    /// For the other types -1, 0 and 1 are ignored.
    /// </summary>
    [Theory]
    [InlineData(TargetType.EnemySingle, -1, "Z")]
    [InlineData(TargetType.EnemyAll, 0, "Z")]
    [InlineData(TargetType.Self, 1, "A")]
    [InlineData(TargetType.AllySingle, 1, "A")]
    [InlineData(TargetType.All, -1, "AZ")]
    [InlineData(TargetType.Single, 1, "Z")]
    [InlineData(TargetType.Single, 5, null)]
    [InlineData(TargetType.Single, -1, null)]
    public void ATargetIndexCountsOnlyWhereThereIsAChoice(TargetType type, int index, string? expected)
    {
        var targets = SkillControllerBase.GetSelectedTargetsFromIndex(ServedMine, index, type);
        Assert.Equal(expected, targets == null ? null : string.Concat(targets.Select(target => target.Data.nickname)));
        // The error is expected exactly when no target is found.
        Assert.Equal(expected == null, Logged.Any(line => line.Contains($"Invalid target for index:{index}")));
    }

    /// <summary>
    /// The definition's controllerScript picks the class, so it must be a name that the factory
    /// knows.
    /// </summary>
    private SkillControllerBase Learn(SkillDef def)
    {
        var skill = SkillFactory.Create(def.controllerScript)!;
        skill.Initialize(ServedMine, 0, def, isAux: false);
        return skill;
    }

    /// <summary>
    /// Added to BuffDebuffs without Initialize, as is Trip, so neither may rely on an owner or a
    /// definition.
    /// </summary>
    private sealed class Times(float factor) : BuffControllerBase
    {
        public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) =>
            damage *= factor;
    }

    private sealed class Trip : BuffControllerBase
    {
        public override InterruptFlags WillSkillExecutionInterruptTarget(SkillDef skilldata, MonsterController target) =>
            InterruptFlags.Movement;
    }
}
