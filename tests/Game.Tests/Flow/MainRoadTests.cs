/*
 * Launches the game, plays both battles and expects Errors to stay empty.
 */
namespace MonsterFive.Game.Tests;

public sealed class MainRoadTests : ClientTest
{
    [Fact]
    public void TapsLeadFromTheLaunchToTheSecondResult()
    {
        Launch();

        MainRoad.PlayTwoBattles(Driver);

        Assert.Empty(Errors);
    }
}
