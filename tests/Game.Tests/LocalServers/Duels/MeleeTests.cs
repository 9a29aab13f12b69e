using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>Two monsters that run at each other, as the client shows them.</summary>
public sealed class MeleeTests : DuelTest
{
    /// <summary>The distance between both, as a share of the one at which their boxes touch. Below 0 they have crossed.</summary>
    private float Gap => (Enemy.Shown.GetEntityPosition().Z - Own.Shown.GetEntityPosition().Z)
        / ((Own.Shown.GetEntityDepth() + Enemy.Shown.GetEntityDepth()) / 2);

    [Theory]
    [InlineData("1", "7")]
    [InlineData("10", "10")]
    [InlineData("4", "12")]
    [InlineData("9", "2")]
    public void TheyNeverCrossOrOverlapAndStrikeFromCloseBy(string ownRace, string enemyRace)
    {
        Start(1, ownRace, enemyRace, monster => monster.curHP = monster.maxHP = 5000);
        var gapsAtBlows = new List<float>();
        Own.Shown.EventDamageReceived += _ => gapsAtBlows.Add(Gap);
        Enemy.Shown.EventDamageReceived += _ => gapsAtBlows.Add(Gap);
        var random = new Random(1);
        const int rounds = 50;
        for (var headStart = 0; headStart < rounds; headStart++)
        {
            Room.Battle.TimeInCurrentState = 0;
            Own.Recharge();
            Enemy.Recharge();
            var first = headStart % 2 == 0 ? Own : Enemy;
            first.Use(0);
            PlayUnevenly(headStart, random);
            (first == Own ? Enemy : Own).Use(0);
            PlayUnevenly(120, random);
        }
        Assert.Equal(2 * rounds, gapsAtBlows.Count);
        Assert.All(gapsAtBlows, gap => Assert.InRange(gap, 0.9f, 1.1f));
    }

    /// <summary>Both blows fall due in the same step, and the second comes too late.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OfTwoThatMeetTheOneThatHasBegunEarlierStrikesFirst(bool isOwnFirst)
    {
        Start(adjust: monster => monster.curHP = 1);
        (isOwnFirst ? Own : Enemy).Use(0);
        Play(0.1f);
        (isOwnFirst ? Enemy : Own).Use(0);
        Play(3);
        Assert.Equal(isOwnFirst ? (0, 1) : (1, 0), (Own.Fighter.MonstersLost, Enemy.Fighter.MonstersLost));
    }

    /// <summary>The number of the client's frames between two steps of the server varies, as it does over a network.</summary>
    private void PlayUnevenly(int steps, Random random)
    {
        var ahead = 0;
        for (; steps > 0; steps--)
        {
            var jitter = random.Next(3);
            for (var frames = 3 + jitter - ahead; frames > 0; frames--)
            {
                Step();
                Assert.True(Gap > 0.9f, $"The gap is {Gap} in {Own.Shown.CurrentStateTag} and {Enemy.Shown.CurrentStateTag}");
            }
            ahead = jitter;
            OnServer(Room.Step);
        }
    }
}
