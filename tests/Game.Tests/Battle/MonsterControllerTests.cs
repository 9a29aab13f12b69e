/*
 * Calls the served monster, ServedMine, directly and checks the rules it keeps by itself: limits
 * of energy and hit points, state timers, buff removal, nested requests to switch collisions off,
 * the entity others aim at and the building of skills. RoomTest supplies the monster and its game
 * data. Most tests follow one pattern, changing the monster through one or a few calls and then
 * reading its properties, often together with the copy in Data, which has to agree.
 */
using System.Numerics;
using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive.Game.Tests;

public sealed class MonsterControllerTests : RoomTest
{
    /// <summary>The monster begins with 5 of 10 energy and regains 0.5 a second.</summary>
    private static readonly Dictionary<string, (Action<MonsterController> Change, float Energy)> EnergyChanges = new()
    {
        ["regained"] = (monster => monster.UpdateMP(4), 7),
        ["regained to the limit"] = (monster => monster.UpdateMP(60), 10),
        ["given by a skill"] = (monster => monster.AddMP(new SkillDef(), 1.5f), 6.5f),
        ["taken"] = (monster => monster.RemoveMP(2), 3),
        ["taken to the last"] = (monster => monster.RemoveMP(8), 0),
    };

    /// <summary>
    /// Only the names travel as test data; the delegates and expected values are looked up by name
    /// in the test. Four seconds give 5 + 4 × 0.5 = 7, sixty would give 35 but stop at 10, and
    /// taking 8 from 5 stops at 0.
    /// </summary>
    public static TheoryData<string> EnergyChangeNames => [.. EnergyChanges.Keys];

    [Theory, MemberData(nameof(EnergyChangeNames))]
    public void EnergyStaysWithinItsLimitsInTheDataAndOnTheWire(string name)
    {
        var (change, energy) = EnergyChanges[name];
        change(ServedMine);
        // CurMP and the copy in Data must change together, or whoever reads Data gets stale
        // energy.
        Assert.Equal((energy, energy), (ServedMine.CurMP, ServedMine.Data.curMP));
    }

    [Theory]
    [InlineData(StateTags.SPAWN)]
    [InlineData(StateTags.IDLE)]
    [InlineData(StateTags.CAST)]
    [InlineData(StateTags.ATTACK)]
    [InlineData(StateTags.CHANGE)]
    [InlineData(StateTags.DEAD)]
    public void OnlyTheTimerOfThePresentStateRuns(StateTags state)
    {
        ServedMine.OnStateChangedInternal(state, -1);
        // Replaces whatever duration the state began with, so that one step of 0.5 leaves exactly
        // 1.5 in each case.
        ServedMine.CurrentState!.Timer = 2;
        ServedMine.Advance(0.5f);
        var timers = new Dictionary<StateTags, float>
        {
            [StateTags.SPAWN] = ServedMine.SpawnTimer,
            [StateTags.IDLE] = ServedMine.IdleTimer,
            [StateTags.CAST] = ServedMine.CastTimer,
            [StateTags.ATTACK] = ServedMine.AttackTimer,
            [StateTags.CHANGE] = ServedMine.ChangeTimer,
            [StateTags.DEAD] = ServedMine.DeathTimer,
        };
        // The timers of the other states must read 0, not a leftover value.
        Assert.All(timers, timer => Assert.Equal(timer.Key == state ? 1.5f : 0, timer.Value));
    }

    [Fact]
    public void RemovedBuffsStopButStayListed()
    {
        var glow = new BuffDef { name = "Glow" };
        // The same definition is given twice, around another one, to show that removal by id
        // reaches every copy and skips the rest.
        foreach (var def in new[] { glow, new() { name = "Other" }, glow })
            Give(ServedMine, def);
        ServedMine.RemoveBuff(glow.ID);
        // Removal marks a buff and leaves it in the list, so the indexes of the others hold and
        // code that walks the list must look at ShouldBeDestroyed.
        Assert.Equal([true, false, true], ServedMine.BuffDebuffs.Select(buff => buff.ShouldBeDestroyed));
        // Destroy marks this one instance, which was appended as the fourth entry.
        Give(ServedMine, glow).Destroy();
        Assert.True(ServedMine.BuffDebuffs[3].ShouldBeDestroyed);
        ServedMine.ForceRemoveAllBuffsAndDebuffs();
        Assert.Equal([true, true, true, true], ServedMine.BuffDebuffs.Select(buff => buff.ShouldBeDestroyed));
    }

    [Fact]
    public void DeathAndItsEndAreAnnouncedApart()
    {
        var heard = new List<MonsterController>();
        ServedMine.MonsterDeathEndedEvent += heard.Add;
        ServedMine.TriggerMonsterDeathEvent();
        Assert.Empty(heard);
        ServedMine.TriggerMonsterDeathEndedEvent();
        Assert.Equal([ServedMine], heard);
    }

    /// <summary>
    /// A combined mask asks for all of its flags: with Critical alone set, Critical and Deadly
    /// together are still false.
    /// </summary>
    [Fact]
    public void ADamageEventCollectsItsFlags()
    {
        var damage = new MonsterController.DamageEventData();
        damage.SetFlag(DamageFlags.Critical);
        Assert.False(damage.HasFlag(DamageFlags.Critical | DamageFlags.Deadly));
        damage.SetFlag(DamageFlags.Deadly);
        Assert.True(damage.HasFlag(DamageFlags.Critical | DamageFlags.Deadly));
    }

    /// <summary>
    /// Values are clamped to 0 and 100. Reaching 0 also requests DEAD, which appears in
    /// NextStateTag because no update has run yet to enter it.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, StateTags.DEAD)]
    [InlineData(40, 40, StateTags.INIT)]
    [InlineData(110, 100, StateTags.INIT)]
    public void HitPointsStayWithinTheirLimits(int set, int expected, StateTags next)
    {
        ServedMine.SetHP(set);
        Assert.Equal((expected, expected, next), (ServedMine.CurHP, ServedMine.Data.curHP, ServedMine.NextStateTag));
    }

    [Fact]
    public void CollisionsComeBackWhenNobodyNeedsThemOffAnyMore()
    {
        // A pop without a push must not count. Were the counter to fall to -1, two pushes and one
        // pop would bring it to 0 and switch collisions on too early.
        ServedMine.PopDisableCollision();
        ServedMine.PushDisableCollision();
        ServedMine.PushDisableCollision();
        ServedMine.PopDisableCollision();
        Assert.False(ServedMine.DynamicEntity!.CollisionsEnabled);
        ServedMine.PopDisableCollision();
        Assert.True(ServedMine.DynamicEntity.CollisionsEnabled);
    }

    [Fact]
    public void AResetForgetsAllWhoNeededCollisionsOff()
    {
        ServedMine.PushDisableCollision();
        ServedMine.PushDisableCollision();
        ServedMine.ResetCollisions();
        Assert.True(ServedMine.DynamicEntity!.CollisionsEnabled);
        // One push and one pop show that the reset cleared the count: if the two earlier pushes
        // still counted, two would remain and collisions would stay off.
        ServedMine.PushDisableCollision();
        ServedMine.PopDisableCollision();
        Assert.True(ServedMine.DynamicEntity.CollisionsEnabled);
    }

    /// <summary>
    /// The home lies at z = -7. At -6.9 the monster itself is the target, at -7.1 it is behind its
    /// home, and a single buff that hides its movement sends aim to the home from anywhere.
    /// </summary>
    [Theory]
    [InlineData(-6.9f, false, false)]
    [InlineData(-7.1f, false, true)]
    [InlineData(-6.9f, true, true)]
    public void OthersAimAtTheHomeOfAMonsterBehindItOrHidden(float z, bool isHidden, bool atHome)
    {
        ServedMine.DynamicEntity!.Position = new Vector3(0, 1.5f, z);
        if (isHidden)
            ServedMine.BuffDebuffs.Add(new Cover());
        Assert.Equal(atHome ? ServedMine.OriginEntity : ServedMine.DynamicEntity, ServedMine.GetTrackeableEntity());
    }

    [Fact]
    public void ASkillsBehaviourBringsAnAuxiliaryOneBehindAllSlots()
    {
        foreach (var id in new[] { Claws, Balm })
            GameDataManager.Instance.SkillDefs[id].controllerScript = id == Claws ? "NoSuchSkill" : nameof(FinishHim);
        // The skill controllers already exist, so the changed scripts take effect only when the
        // data is set again and the controllers are rebuilt.
        ServedMine.SetMonsterData(ServedMine.Data);
        // Auxiliary controllers follow the slots 0 to 3 with ids from 100, so an id is no index
        // into this list.
        Assert.Equal([0, 1, 2, 3, 100, 102], ServedMine.Skills.Select(skill => skill.ControllerID));
        Assert.Equal(6, ServedMine.GetSkillCount());
        Assert.IsType<FinishHim>(ServedMine.GetSkillById(Balm));
        // An unknown script name costs the slot nothing but a log entry: the skill keeps its place
        // and definition.
        Assert.Equal(Claws, ServedMine.GetSkill(0)!.SkillDef!.id);
        Assert.Contains("NoSuchSkill", Logged[^1]);
    }

    private sealed class Cover : BuffControllerBase
    {
        public override bool MovementIsTrackeable() => false;
    }
}
