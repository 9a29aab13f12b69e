/*
 * Plays two battles in a row from the launch on and demands that Errors stays empty.
 */
using MonsterFive.Game.Tests;

namespace MonsterFive.Play.Tests;

public sealed class RoadTests : PersonTest
{
    [Fact]
    public void APersonPlaysFromTheLaunchToTheSecondResult()
    {
        Launch();

        MainRoad.PlayTwoBattles(Driver);

        Assert.Empty(Errors);
    }
}
