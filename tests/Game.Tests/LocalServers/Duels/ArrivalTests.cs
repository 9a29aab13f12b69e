using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>After a K.O. nobody spends energy before there is an enemy again.</summary>
public sealed class ArrivalTests : DuelTest
{
    public ArrivalTests() => Start();

    private bool IsAnythingLit => Own.Shown.Skills.Exists(skill => skill.CanBeUsed() == SkillAvailability.AVAILABLE);

    /// <summary>A quick player taps it in every step.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void AnAttackLightsUpWhenTheNextEnemyStandsAndThenHits(int slot)
    {
        Enemy.Kill();
        PlayUntil(() =>
        {
            Own.Use(slot);
            return !Own.IsIdle;
        });
        Assert.True(Enemy.IsIdle);
        PlayUntilIdle();
        Assert.True(Enemy.Served.CurHP < Enemy.Served.maxHP);
    }

    /// <summary>The tap comes before the news of the enemy's fall.</summary>
    [Fact]
    public void ATapThatCrossesTheFallCostsNothing()
    {
        Enemy.Kill();
        Play(Room.StepTime);
        Own.Shown.Skills[0].ClientSetState(SkillControllerBase.States.READY);
        var energy = Own.Served.CurMP;

        Own.Use(0);
        Play(Room.StepTime);

        Assert.Equal((StateTags.IDLE, energy, false), (Own.Shown.CurrentStateTag, Own.Shown.CurMP, IsAnythingLit));
    }

    [Fact]
    public void APlayerWhoComesBackMeanwhileFindsNothingLit()
    {
        Enemy.Kill();
        Play(Room.StepTime);
        Rejoin();
        Assert.False(IsAnythingLit);
    }

    /// <summary>Else nobody could time a blow against a player who swaps all the time to let the clock run out.</summary>
    [Fact]
    public void AgainstAnEnemyWhoSwapsSkillsStayLit()
    {
        Enemy.Change(1);
        PlayUntil(() => Enemy.Served.CurrentStateTag == StateTags.SPAWN);
        Play(1.5f);
        Perform(Own, 0);
        Assert.True(Enemy.Served.CurHP < Enemy.Served.maxHP);
    }

    [Fact]
    public void TwoWhoFallTogetherFightOnTogether()
    {
        Own.Kill();
        Enemy.Kill();
        PlayUntilIdle();
        Assert.True(IsAnythingLit);
        Perform(Enemy, 0);
    }
}
