using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>What saves a side from the other's strongest or most frequent skill.</summary>
public sealed class AnswerTests : DuelTest
{
    private const int Casts = 30;

    private const int First = 0;
    private const int Second = 1;
    private const int Turbo = 3;

    /// <summary>Casts take turns between the slots.</summary>
    [Theory]
    [InlineData(new[] { Turbo }, 14, 29)]
    [InlineData(new[] { First, Second }, 0, 0)]
    [InlineData(new[] { First }, 14, 27)]
    public void ABotAnswersStrongCastsAndHabits(int[] slots, int minAnswers, int maxAnswers)
    {
        Start(adjust: monster => monster.curHP = monster.maxHP = 50_000);
        var reflex = new BotReflex(Enemy.Fighter);
        var answers = 0;
        for (var cast = 0; cast < Casts; cast++)
        {
            Room.Battle.TimeInCurrentState = 0;
            Own.Recharge();
            Own.Use(slots[cast % slots.Length]);
            var isAnswered = false;
            do
            {
                isAnswered |= reflex.Update();
                Play(Room.StepTime);
            }
            while (!Own.IsIdle);
            answers += isAnswered ? 1 : 0;
        }
        Assert.InRange(answers, minAnswers, maxAnswers);
    }

    /// <summary>It would be lost, with its energy.</summary>
    [Theory]
    [InlineData(10, 10, false)]
    [InlineData(10, 0, true)]
    [InlineData(100, 10, true)]
    public void ABotUsesNoTurboThatTheEnemysNextBlowComesBefore(int health, int enemyEnergy, bool isUsed)
    {
        Start();
        Own.Equip(Claws);
        Enemy.Equip(-1, -1, -1, KilnRoar);
        Own.Use(First);
        PlayUntilIdle();
        Enemy.Hurt(Enemy.Served.CurHP - health);
        OnServer(() => Own.Fighter.AddEnergy(enemyEnergy - Own.Served.CurMP));
        var bot = new Bot(Enemy.Fighter);
        for (var seconds = 0f; seconds < 2; seconds += Room.StepTime)
        {
            OnServer(bot.Step);
            Play(Room.StepTime);
        }
        Assert.Equal(isUsed, Enemy.Served.Data.statistics.turboUsed);
    }

    [Fact]
    public void ABlowOnItsWayComesBeforeATurbo()
    {
        Start();
        Own.Equip(Claws);
        Enemy.Equip(-1, -1, -1, KilnRoar);
        Enemy.Hurt(Enemy.Served.CurHP - 10);
        OnServer(() => Own.Fighter.AddEnergy(Row("Claws").mpCost - Own.Served.CurMP));
        Own.Use(First);
        PlayUntil(() => Own.Served.CurrentStateTag == StateTags.MOVE);
        Assert.True(Bot.IsTooLate(Enemy.Served.Skills[Turbo], Own.Served));
    }

    /// <summary>A run to the enemy takes time, and a dodge wears off.</summary>
    [Theory]
    [InlineData("Sidestep", "SkyFall")]
    [InlineData("Sidestep", "LastPage")]
    [InlineData("HighKite", "PulsePalm")]
    [InlineData("ShoulderKnock", "SkyFall")]
    [InlineData("ShoulderKnock", "PulsePalm")]
    [InlineData("InkyBoo", "StarNeedle")]
    public void AnAnswerIsNeitherTooEarlyNorTooLate(string answer, string attack)
    {
        Start(adjust: monster => monster.curHP = monster.maxHP = 50_000);
        Own.Equip(Row(attack).id);
        Enemy.Equip(Row(answer).id);
        var answers = 0;
        for (var notice = 0.1f; notice < Row(attack).castTime; notice += 0.1f)
        {
            Own.Recharge();
            Enemy.Recharge();
            var health = Enemy.Served.CurHP;
            Own.Use(First);
            Play(notice);
            PlayUntil(() => GetDelay() is null or 0);
            if (GetDelay() == 0)
            {
                answers++;
                Enemy.Use(First);
                PlayUntilIdle();
                Assert.Equal(health, Enemy.Served.CurHP);
            }
            // Until the last dodge has worn off.
            PlayUntil(() => Own.IsIdle && Enemy.IsIdle && Enemy.Served.BuffDebuffs.Count == 0);
        }
        Assert.NotEqual(0, answers);

        float? GetDelay() => SkillAnswer.GetDelay(Enemy.Served.Skills[First], Own.Served);
    }
}
