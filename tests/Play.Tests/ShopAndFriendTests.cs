/*
 * Buys a chest in the shop, then befriends a bot by its name and fights it, all through the
 * interface. The name is read from the servers' database before the launch.
 */
using MonsterFive.Engine;
using MonsterFive.Game.Tests;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class ShopAndFriendTests : PersonTest
{
    [Fact]
    public void APersonBuysAChestMakesAFriendAndFightsThem()
    {
        string? bot = null;
        Servers.Change(transaction => bot = transaction.Value<string>($"SELECT name FROM players WHERE is_bot"));
        Launch();

        Driver.Tap("ShopTab");
        Driver.Tap("shop_chests/Chest_40/Price");
        Driver.Tap("UIShopConfirmationPopup/Buy");
        Driver.CollectChest();
        Assert.Equal(Account.GetCurrency("GC"), User.Gold);

        Driver.Tap("FriendsTab");
        Driver.Tap("AddFriend");
        Driver.Tap("UIAddFriendPopUp/Name");
        Driver.Type(bot!);
        Driver.PressKey(Key.Enter);
        // The button must become interactable first, and a tap before that would be lost.
        TapOnceEnabled("UIAddFriendPopUp/Send");
        TapOnceEnabled("FriendList/UIFriendPanel_battle");
        MainRoad.FightToTheResult(Driver);
        Assert.Empty(Errors);
    }

    private void TapOnceEnabled(string path)
    {
        // Until the object exists, the comparison of null with true gives false, and the game runs
        // on.
        RunUntil(() => Driver.Find(path)?.Get<Button>()!.Interactable == true);
        Driver.Tap(path);
    }
}
