/*
 * Takes a new player through the whole tutorial, a search, a battle and back to the menu, on
 * servers started for this test alone. These must run before the launch.
 */
using MonsterFive.Game.Tests;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

[Trait("Duration", "Long")]
public sealed class TutorialTests : PersonTest
{
    [Fact]
    public void ANewPlayerGoesFromTheFirstLaunchThroughTheTutorialIntoABattleAndHomeAgain()
    {
        UseOwnServers("--start-progress", "0", "--only-bots", "true");
        var hand = new PlayerHand(Driver);
        Launch();

        // The condition also acts: whenever it is asked, it first skips the unlock time, so that
        // the tutorial needn't wait for it.
        new TutorialPlayer(Driver).PlayUntil(() =>
        {
            Account.SkipUnlockTime();
            return TutorialPlayer.IsTutorialOver;
        });
        hand.StartSearch();
        MainRoad.FightToTheResult(Driver);
        hand.LeaveResult();
        RunUntilMenu();

        Assert.True(User.IsTutorialFinished);
        Assert.Equal(5, User.Teams[User.SelectedTeamIndex].monsterEntries.Count);
        Assert.NotNull(Driver.WaitFor("ShopTab"));
        Assert.Empty(Errors);
    }
}
