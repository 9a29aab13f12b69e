/*
 * Loses staged battles in several ways and checks the reason card of the result screen: the skill
 * it names, the health that skill cost and the advice it gives. The enemy's skill or an expired
 * clock ends the fight, Hand.WaitForResult brings up the result, and Read collects the card's
 * texts.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.LocalizationManager;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>What the result screen says about a lost battle.</summary>
public sealed class DefeatReasonTests : HudTest
{
    private const string Card = "EndBattleScreen/Reason";

    [Fact]
    public void TheSkillThatCostMostIsNamedEvenIfAnotherOneWasTheLast()
    {
        const int health = 60;
        BeginFight(new() { OwnTeam = [new(10, "Claws") { Health = health }], EnemyTeam = [new(1, "Claws", "BrickDrop")] });

        Staged.Enemy.Use("BrickDrop");
        PlayUntil(() => Own.CurHP < health && Enemy.CurrentStateTag == StateTags.IDLE);
        // Measured rather than assumed, so the card must show what BrickDrop really took. Claws
        // only finishes off the rest and must not be named for being last.
        var lost = health - Own.CurHP;
        Staged.Enemy.Use("Claws");
        Hand.WaitForResult();

        Assert.Contains(GetLocalizedValue("skill_4_name"), Read(Card));
        Assert.Contains($"-{lost}", Read(Card));
        // The gains stay away while a reason is shown; without a reason they appear, as the last
        // test checks.
        Assert.Null(Driver.Find("Gains/battle"));
    }

    [Fact]
    public void ASkillIsAlsoNamedForTheBurnThatItsBuffGives()
    {
        BeginFight(new() { OwnTeam = [new(10) { Health = 1 }], EnemyTeam = [new(1, "EmberTide")] });

        Staged.Enemy.Use("EmberTide");
        Hand.WaitForResult();

        Assert.Contains(GetLocalizedValue("skill_187_name"), Read(Card));
    }

    /// <summary>
    /// The advice depends on attack, own skill and style together: against BrineShot, Sidestep
    /// leads to the dodge advice, Claws to learning, and Sidestep with ImpatientStyle to the turbo.
    /// </summary>
    [Theory]
    [InlineData("BrineShot", "Sidestep", nameof(BattleTimeStyle), "DefeatReason_dodge", "skill_15_name")]
    [InlineData("StarNeedle", "MindNudge", nameof(BattleTimeStyle), "DefeatReason_interrupt", "skill_12_name")]
    [InlineData("FullStop", "InkyBoo", nameof(BattleTimeStyle), "DefeatReason_interrupt", "skill_119_name")]
    [InlineData("Bullseye", "ShoulderKnock", nameof(BattleTimeStyle), "DefeatReason_learn", "")]
    [InlineData("SlowSimmer", "Claws", nameof(BattleTimeStyle), "DefeatReason_swap", "")]
    [InlineData("BrineShot", "Claws", nameof(BattleTimeStyle), "DefeatReason_learn", "")]
    [InlineData("BrineShot", "Sidestep", nameof(ImpatientStyle), "DefeatReason_turbo", "")]
    [InlineData("BrineShot", "Forgery", nameof(ImpatientStyle), "DefeatReason_learn", "")]
    public void TheAdviceFitsTheSkillAndTheTeam(string attack, string ownSkill, string style, string adviceKey, string skillKey)
    {
        BeginFight(new() { OwnTeam = [new(7, ownSkill) { Health = 1, Style = style }], EnemyTeam = [new(10, attack)] });

        Staged.Enemy.Use(attack);
        Hand.WaitForResult();

        Assert.Contains(string.Format(GetLocalizedValue(adviceKey), GetLocalizedValue(skillKey)), Read(Card));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoRunsOutOfTimeIsToldSo(int enemies)
    {
        BeginFight(new() { OwnTeam = [new(10)], EnemyTeam = [.. Enumerable.Repeat(new StagedMonster(7), enemies)] });

        Staged.SetTimeLeft(0);
        Hand.WaitForResult();

        // Compares the whole list, so no skill or further advice may stand beside the two texts,
        // however many enemies are left.
        Assert.Equal([GetLocalizedValue("DefeatReason_time"), GetLocalizedValue("DefeatReason_timeAdvice")], Read(Card));
    }

    [Fact]
    public void WhoCameBackInTheMiddleIsToldNothingThatMayBeWrong()
    {
        // Begin is used without BeginFight's wait for an idle monster. JoinTime lets the player
        // enter a running battle, whose earlier part was not seen, so no reason is given.
        Begin(new() { OwnTeam = [new(10) { Health = 1 }], EnemyTeam = [new(7, "BrineShot")], JoinTime = 8 });

        Staged.Enemy.Use("BrineShot");
        Hand.WaitForResult();

        Assert.Empty(Read(Card));
        Assert.NotNull(Driver.Find("Gains/battle"));
    }
}
