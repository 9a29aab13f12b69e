/*
 * Checks what buffs do to the monster that carries them: its speeds, the damage it receives,
 * whether it can be hit, its energy rate and whether it may move or be changed. Most tests define
 * a BuffDef in place, attach it with Give, and then ask ServedMine for the modified value. Stop
 * and DoRestart are called directly to show that an effect is taken back and applied again
 * correctly. The last test guards the battle step against allocations.
 */
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Game.Tests;

public sealed class BuffEffectTests : RoomTest
{
    /// <summary>
    /// Costs 15 percent of speed for each time it is given, so two make 30 percent.
    /// </summary>
    private static readonly BuffDef Slow = new() { name = "Slow", controllerScript = "Exhausted", custom = { ["speedPenaltyPctg"] = 15 } };

    /// <summary>
    /// The suffix of each key is the buff's level. A level's values replace those of the level
    /// below: at level 2 the cast bonus is 50, not 30 + 50. Attack drops back to 0 there.
    /// </summary>
    private static readonly BuffDef Fast = new()
    {
        name = "Fast",
        controllerScript = "Tailwind",
        maxBufflevel = 2,
        custom =
        {
            ["castSpeedBonusPctg_1"] = 30, ["moveSpeedBonusPctg_1"] = 20, ["attackSpeedBonusPctg_1"] = 10,
            ["castSpeedBonusPctg_2"] = 50, ["moveSpeedBonusPctg_2"] = 40, ["attackSpeedBonusPctg_2"] = 0,
        },
    };

    /// <summary>
    /// Bonuses and penalties are summed before they are applied. Fast once and Slow twice give a
    /// cast speed of 1 + 0.30 - 0.30 = 1 and a move speed of 1 + 0.20 - 0.30 = 0.9, while Slow
    /// leaves attack alone. A third Fast stays at level 2. Nine Slows would give 1 - 1.35, which is
    /// held at 0.25.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 1)]
    [InlineData(1, 0, 1.3, 1.2, 1.1)]
    [InlineData(2, 0, 1.5, 1.4, 1)]
    [InlineData(3, 0, 1.5, 1.4, 1)]
    [InlineData(0, 2, 0.7, 0.7, 1)]
    [InlineData(1, 2, 1, 0.9, 1.1)]
    [InlineData(0, 9, 0.25, 0.25, 1)] // However often it is slowed, a monster finishes its cast eventually.
    public void SpeedsAddUp(int timesFast, int timesSlow, double cast, double move, double attack)
    {
        GiveTimes(Fast, timesFast);
        GiveTimes(Slow, timesSlow);
        Assert.Equal(
            [cast, move, attack],
            [
                Speed(ServedMine.GetCastSpeedMofifier()),
                Speed(ServedMine.GetMoveSpeedMofifier()),
                Speed(ServedMine.GetAttackSpeedMofifier()),
            ]);

        // The speeds are floats, and without rounding 1.3f would not equal the double 1.3.
        static double Speed(float value) => Math.Round(value, 4);
    }

    /// <summary>
    /// The armour absorbs 50 percent, so 30 leaves 15 and 10 leaves 5. With a resistance of 10, the
    /// hit of 30 breaks it and the hit of 10 does not. Light damage and damage tagged Poison pass
    /// through whole and leave it intact.
    /// </summary>
    [Theory]
    [InlineData(30, 15, true)]
    [InlineData(10, 5)]
    [InlineData(30, 30, false, Attribute.Light)]
    [InlineData(30, 30, false, Attribute.Fire, "Poison")]
    public void ArmourTakesItsShareAndBreaks(
        int damage, int left, bool breaks = false, Attribute attribute = Attribute.Fire, string tag = "")
    {
        var armour = Give(ServedMine, Armour("Coat"));
        Assert.Equal(left, ServedMine.ModifyReceivedDamage(armour, new BuffDef { name = "Hit", attribute = attribute, tag = tag }, damage));
        Assert.Equal(breaks, armour.ShouldBeDestroyed);
    }

    [Fact]
    public void ANewKindOfArmourTakesThePlaceOfTheOld()
    {
        var first = Give(ServedMine, Armour("Coat"));
        // A second Coat leaves the first in place. Mail has the same tag but another name, and
        // that ends the Coat.
        Give(ServedMine, Armour("Coat"));
        Assert.False(first.ShouldBeDestroyed);
        Give(ServedMine, Armour("Mail"));
        Assert.True(first.ShouldBeDestroyed);
    }

    /// <summary>
    /// Damage is capped at health minus 1: at 40 health a hit of 100 takes 39, and at 1 health
    /// nothing is taken.
    /// </summary>
    [Theory]
    [InlineData(40, 100, 39)]
    [InlineData(40, 10, 10)]
    [InlineData(1, 10, 0)]
    public void NotTodayKeepsTheLastHitPoint(int health, int damage, int taken)
    {
        ServedMine.SetHP(health);
        var buff = Give(ServedMine, new() { name = "Any", controllerScript = "NotToday" });
        Assert.Equal(taken, ServedMine.ModifyReceivedDamage(buff, buff.Def, damage));
    }

    [Fact]
    public void ADodgerIsOutOfReachUntilTheLastDodgeEnds()
    {
        var def = new BuffDef { name = "Any", controllerScript = "Dodge" };
        var one = Give(ServedMine, def);
        var other = Give(ServedMine, def);
        // The dodger cannot be hit by the opponent, but its own skills still affect it.
        Assert.Equal((false, true), (ServedMine.IsAffectedBySkill(new(), ServedTheirs), ServedMine.IsAffectedBySkill(new(), ServedMine)));
        // After this sequence one of the two dodges is still running, because the restart counts
        // again after the stop. Collisions may return only when that one stops too.
        one.Stop();
        one.DoRestart();
        other.Stop();
        Assert.False(ServedMine.DynamicEntity!.CollisionsEnabled);
        one.Stop();
        Assert.True(ServedMine.DynamicEntity.CollisionsEnabled);
    }

    [Fact]
    public void AnOutburstIsTakenBackOnlyFromTheMonsterThatHadIt()
    {
        var buff = Give(ServedMine, new() { name = "Any", controllerScript = "Outburst", custom = { ["energyRegenMultiplier"] = 0.8f } });
        // The base rate of 0.5 is raised by 80 percent: 0.5 + 0.4 = 0.9.
        Assert.Equal(0.9f, ServedMine.ModifiableEnergyRecoverRate.GetTotalValue());
        buff.Stop();
        Assert.Equal(0.5f, ServedMine.ModifiableEnergyRecoverRate.GetTotalValue());
        buff.DoRestart();
        Assert.Equal(0.9f, ServedMine.ModifiableEnergyRecoverRate.GetTotalValue());
        // Another monster takes the field while the buff runs. It never got the 0.4, so the stop
        // must leave its rate at 0.5 and not take it down to 0.1.
        ServedMine.SetMonsterData(CreateMonster("B"));
        buff.Stop();
        Assert.Equal(0.5f, ServedMine.ModifiableEnergyRecoverRate.GetTotalValue());
    }

    [Theory]
    [InlineData("Stun", false, false)]
    [InlineData("Spiderweb", true, false)]
    [InlineData("Outburst", true, false)]
    [InlineData("Exhausted", true, true)]
    public void SomeHoldTheirMonster(string script, bool canMove, bool canChange)
    {
        // Idle and with input enabled, nothing but the buff can stand in the way.
        ServedMine.OnStateChangedInternal(StateTags.IDLE, -1);
        ServedPlayers[0].InputEnabled = true;
        Give(ServedMine, new() { name = "Any", controllerScript = script });
        Assert.Equal(canMove, ServedMine.CanMove());
        Assert.Equal(canChange ? ChangeAvailability.AVAILABLE : ChangeAvailability.PREVENTED_BY_BUFF, ServedPlayers[0].CanChangeMonster(1));
    }

    [Fact]
    public void AStepWithEveryBuffAllocatesNothing()
    {
        string[] scripts =
            ["Armor", "DamageAddition", "Dodge", "HealingBubble", "NotToday", "Outburst", "PoisonousPoison", "Spiderweb", "Stun"];
        // A lifetime of 99 seconds outlasts the 22 steps of 0.05 seconds, so no buff ends while
        // allocations are measured. The time step of 0.1 still lets periodic effects fire.
        foreach (var script in scripts)
            Give(ServedMine, new() { name = script, controllerScript = script, lifeTimeInSecs = 99, timeStepInSecs = 0.1f });
        Give(ServedMine, Fast);
        Give(ServedMine, Slow);
        ServedMine.OnStateChangedInternal(StateTags.IDLE, -1);
        // Two steps run unmeasured, so that one-time allocations of the first calls do not count.
        StepAll(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        StepAll(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void StepAll(int times)
        {
            for (; times > 0; times--)
            {
                foreach (var buff in ServedMine.BuffDebuffs)
                    buff.Update(0.05f);
                ServedMine.ClientUpdateSkills(0.05f);
                ServedMine.ClientUpdateState(0.05f);
                ServedMine.GetCastSpeedMofifier();
                ServedMine.Skills[0].CanBeUsed();
            }
        }
    }

    private static BuffDef Armour(string name) =>
        new()
        {
            name = name,
            controllerScript = "Armor",
            tag = "ObsidianAbsorption",
            custom = { ["resistance"] = 10, ["absorptionPctg"] = 50 },
        };

    /// <summary>
    /// Raises one buff instance by restarting it, so a count of 3 is one Give and two restarts.
    /// Zero gives no buff at all.
    /// </summary>
    private void GiveTimes(BuffDef def, int times)
    {
        if (times == 0)
            return;
        var buff = Give(ServedMine, def);
        for (; times > 1; times--)
            buff.DoRestart();
    }
}
