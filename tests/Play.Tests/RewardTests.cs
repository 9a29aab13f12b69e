/*
 * Plays through the opening of rewards as a person would, by taps on the interface. The account is
 * stocked with a finished season, chests and an egg before the launch, and the taps then collect
 * them one after the other. At the end the gold shown must match the account's.
 */
using MonsterFive.Game.Tests;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class RewardTests : PersonTest
{
    [Fact]
    public void APersonOpensEveryKindOfChestAndAnEgg()
    {
        Account.OwnAllRaces(except: "Monster_12");
        Account.EndSeasons(1);
        // Started 180 minutes ago, so that the test can open it without a wait.
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 180);
        Account.StartEgg(Account.Own("Egg_6"), minutesAgo: 180);
        Account.OwnDailyChest(knockOuts: 10);
        Launch();

        Driver.Tap("UISeasonRewardPopup/Open");
        Driver.CollectChest();
        Driver.Tap("Chests/Egg");
        Assert.Equal("Say hello to Quillurk!", Driver.WatchHatching());
        Driver.Tap("Chests/Chest1");
        Driver.CollectChest();
        Driver.Tap("Chests/DailyChest");
        Driver.CollectChest();
        Driver.Tap("Chests/AdChest");
        Driver.Tap("Claim");
        Driver.CollectChest();

        // These add up to 1140, a lower bound only.
        const int LeastGold = 500 + 300 + 80 + 200 + 60;
        Assert.InRange(User.Gold, LeastGold, int.MaxValue);
        Assert.Equal(Account.GetCurrency("GC"), User.Gold);
        Assert.Empty(User.Chests);
        Assert.Empty(Errors);
    }
}
