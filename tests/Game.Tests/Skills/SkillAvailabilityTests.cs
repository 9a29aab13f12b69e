/*
 * Checks when a skill may be used and how its cost, cast time and state behave. Tests put
 * ServedMine into a state, with energy, buffs or style flags, and then ask a skill from its Skills
 * list. Slot 0 is an ordinary skill, slot 1 is empty, slot 2 is the balm and slot 3 is the turbo.
 */
namespace MonsterFive.Game.Tests;

public sealed class SkillAvailabilityTests : RoomTest
{
    /// <summary>
    /// Several obstacles may apply at once, and the cases fix which is reported: an empty slot
    /// comes before a buff, a buff before the state, and the state before missing energy. The skill
    /// costs 3, so exactly 3 is enough and 2.9 is not.
    /// </summary>
    [Theory]
    [InlineData(0, SkillAvailability.AVAILABLE)]
    [InlineData(0, SkillAvailability.AVAILABLE, 3)]
    [InlineData(0, SkillAvailability.NOT_ENOUGH_MP, 2.9f)]
    [InlineData(0, SkillAvailability.MONSTER_NOT_IDLE, 2.9f, StateTags.SPAWN)]
    [InlineData(0, SkillAvailability.PREVENTED_BY_BUFF, 2.9f, StateTags.SPAWN, "Stun")]
    [InlineData(0, SkillAvailability.AVAILABLE, 3, StateTags.IDLE, "Spiderweb")]
    [InlineData(1, SkillAvailability.NULL_SKILL, 3, StateTags.IDLE, "Stun")]
    public void TheFirstThingInTheWayIsNamed(
        int slot, SkillAvailability expected, float energy = 5, StateTags state = StateTags.IDLE, string buff = "")
    {
        ServedMine.OnStateChangedInternal(state, -1);
        ServedMine.CurMPSyncVar.Value = energy;
        // A buff without a script must not block anything.
        Give(ServedMine, new() { name = "Harmless" });
        Give(ServedMine, new() { name = "Any", controllerScript = buff });
        Assert.Equal(expected, ServedMine.Skills[slot].CanBeUsed());
    }

    /// <summary>
    /// An activated style opens the turbo and one use closes it again. An infinite turbo ignores
    /// both flags: it is available without a style and after use.
    /// </summary>
    [Theory]
    [InlineData(SkillAvailability.IS_TURBO_NOT_READY)]
    [InlineData(SkillAvailability.AVAILABLE, true)]
    [InlineData(SkillAvailability.IS_TURBO_NOT_READY, true, true)]
    [InlineData(SkillAvailability.AVAILABLE, false, true, true)]
    public void ATurboWaitsForItsStyleAndWorksOnce(
        SkillAvailability expected, bool styleActivated = false, bool used = false, bool infinite = false)
    {
        GameDataManager.Instance.SkillDefs[Turbo].infiniteTurbo = infinite;
        ServedMine.Data.statistics.styleActivated = styleActivated;
        ServedMine.Data.statistics.turboUsed = used;
        ServedMine.OnStateChangedInternal(StateTags.SPAWN, -1);
        ServedMine.OnStateChangedInternal(StateTags.IDLE, -1);
        Assert.Equal(expected, ServedMine.Skills[3].CanBeUsed());
    }

    [Fact]
    public void AnySkillCanBeMadeATurbo()
    {
        ServedMine.OnStateChangedInternal(StateTags.IDLE, -1);
        // The flag decides, not the slot: the ordinary skill now waits for a style, and the former
        // turbo no longer does.
        ServedMine.Skills[0].ForceSetIsTurbo(true);
        ServedMine.Skills[3].ForceSetIsTurbo(false);
        Assert.Equal(SkillAvailability.IS_TURBO_NOT_READY, ServedMine.Skills[0].CanBeUsed());
        Assert.Equal(SkillAvailability.AVAILABLE, ServedMine.Skills[3].CanBeUsed());
    }

    [Fact]
    public void ASkillIsUsedOnlyWhenReadyAndAnnouncesItsStates()
    {
        var balm = ServedMine.Skills[2];
        var heard = new List<string>();
        balm.StateChangedEvent += (slot, state) => heard.Add($"{slot}:{state}");
        Assert.True(balm.Use(0));
        balm.GoTo_ATTACK();
        // While the skill attacks, Use reports false and changes no state, so the list heard below
        // gains no entry.
        Assert.Equal((false, false), (balm.IsReady(), balm.Use(0)));
        // A state set this way raises no event, which is why READY is missing from the list.
        balm.ClientSetState(SkillControllerBase.States.READY);
        Assert.True(balm.IsReady());
        // Disabling wins over the READY state.
        balm.Enabled = false;
        Assert.False(balm.IsReady());
        Assert.Equal(["2:CASTING", "2:ATTACK"], heard);
    }

    [Fact]
    public void ARelativeBonusScalesTheCastTimeAndTellsTheButton()
    {
        var slots = new List<int>();
        ServedMine.monsterSkillStatsModifiedEvent += slots.Add;
        ServedMine.Skills[2].AddRelativeCastTimeBonus(0.5f);
        // The base cast time is 0.5, so a relative bonus of 0.5 gives 0.5 * 1.5 = 0.75. The event
        // carries the slot number, here 2.
        Assert.Equal(0.75f, ServedMine.Skills[2].ModifiableCastTime);
        Assert.Equal([2], slots);
    }

    [Fact]
    public void CostAndCastTimeKeepToTheirBounds()
    {
        var claws = ServedMine.Skills[0];
        var balm = ServedMine.Skills[2];
        Assert.Equal((2f, 0.5f), (claws.ModifiableCastTime, balm.ModifiableCastTime));
        // The bonus of -3 would take both cast times below zero. The claws stop at 1 second and
        // the balm at 0, so the lower bound differs by skill. The claws' cost falls from 3 to 1.
        foreach (var skill in new[] { claws, balm })
        {
            skill.AddAbsoluteCastTimeBonus(-3);
            skill.AddAbsoluteMpCostBonus(-2);
        }
        Assert.Equal((1f, 0f), (claws.ModifiableCastTime, balm.ModifiableCastTime));
        Assert.Equal((1, 0), (claws.ModifiableMpCost, balm.ModifiableMpCost));
    }
}
