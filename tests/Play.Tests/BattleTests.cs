using System.Collections.Concurrent;
using MonsterFive.Workshop;

namespace MonsterFive.Play.Tests;

/// <summary>Whole games without a window fight against real servers, each in a process of its own.</summary>
[Trait("Duration", "Long")]
public sealed class BattleTests
{
    [Theory]
    [InlineData(nameof(SoakOpponent.Bot))]
    [InlineData(nameof(SoakOpponent.Stranger))]
    [InlineData(nameof(SoakOpponent.Friend))]
    public void EveryBattleEndsWithASavedReward(string opponent)
    {
        var errors = new ConcurrentQueue<string>();

        var report = Soak.Play(clients: 2, new() { Rounds = 2, Speed = 20, Opponent = Enum.Parse<SoakOpponent>(opponent) }, errors.Enqueue);

        Assert.True(report is { IsOk: true, Finished: 4 }, $"{report}\n{string.Join('\n', errors)}");
    }
}
