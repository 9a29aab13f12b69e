using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class PaceTests : DuelTest
{
    private float FightTime => Room.Battle.m_CurrentBattleTime.Value;

    [Theory]
    [InlineData(1, 0, 19.9f, 20.1f)]
    [InlineData(10, 0, 0, 1)]
    [InlineData(10, 0.01, 3, 5)]
    [InlineData(10, 0.05, 19.5f, 20.1f)]
    public void OnlyAFastFightWaitsForItsClient(double speed, double clientTimePerStep, float least, float most)
    {
        Speed = speed;
        Start();

        for (var step = 0; step < 20 / Room.StepTime; step++)
        {
            Step(1, clientTimePerStep);
            OnServer(Room.Step);
        }

        Assert.InRange(FightTime, least, most);
    }

    [Fact]
    public void AFastFightGoesOnWhenTheClientThatHeldItHasLeft()
    {
        Speed = 10;
        Start();
        RunServerAlone(seconds: 10);
        Assert.InRange(FightTime, 0, 1);

        Room.Leave(Own.Fighter.Player.Owner!);
        RunServerAlone(seconds: 10);

        Assert.InRange(FightTime, 9.9f, 11);
    }

    private void RunServerAlone(float seconds)
    {
        for (var step = 0; step < seconds / Room.StepTime; step++)
            OnServer(Room.Step);
    }
}
