using MonsterFive.Engine;
using MonsterFive.Gallery;

namespace MonsterFive.Game.Tests;

public sealed class ShopScreenTests : ClientTest
{
    private static UIShopConfirmationPopup Confirmation => Scenes.Find<UIShopConfirmationPopup>()!;

    [Fact]
    public void ADoubleTapBuysOneChestWhichOpensAtOnce()
    {
        Launch();
        var goldBefore = User.Gold;
        Driver.Tap("ShopTab");
        Driver.Tap("shop_chests/Chest_40/Price");
        Driver.Wait(0.3);
        var buy = Driver.GetMiddle(Driver.WaitFor("UIShopConfirmationPopup/Buy"));
        Driver.Tap(buy);
        Driver.Tap(buy);
        Driver.CollectChest();

        Assert.InRange(User.Gold - goldBefore, -400 + 60, -400 + 120);
        Assert.Equal(Account.GetCurrency("GC"), User.Gold);
        Assert.Null(Driver.Find("shop_chests/Chest_40/Sold"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestThatWasBoughtJustBeforeACrashOpensAtTheNextStart()
    {
        var chest = Account.Own("Chest_40");
        Launch();

        Driver.CollectChest();

        Assert.DoesNotContain(User.Chests, owned => owned.ItemInstanceId == chest);
        Assert.InRange(Account.GetCurrency("GC"), 500 + 60, 500 + 120);
        Assert.Empty(Errors);
    }

    [Fact]
    public void BoughtCandyFeedsItsMonsterAndMarksTheCard()
    {
        Launch();
        var candyBefore = User.MonsterPool.Sum(monster => monster.totalCandy);
        Driver.Tap("ShopTab");
        Driver.Tap("shop_exp/Bundle_14");
        Driver.Tap("UIShopConfirmationPopup/Buy");
        Driver.WaitFor("shop_exp/Bundle_14/Sold");

        Assert.True(User.MonsterPool.Sum(monster => monster.totalCandy) > candyBefore);
        Assert.Empty(Errors);
    }

    [Fact]
    public void SigningUpThroughTheCardEarnsItsGems()
    {
        Launch();
        var gemsBefore = User.Gems;
        Driver.Tap("ShopTab");
        Driver.Tap("RegistrationOffer/SignUp");
        Driver.Tap("Register/Email");
        Driver.Type($"{Guid.NewGuid():N}@example.org");
        Driver.Tap("Register/Password");
        Driver.Type("pickled-kite");
        Driver.Tap("Register/Submit");
        RunUntil(() => !User.isAnonymousLogin);
        Driver.PressKey(Key.Escape);
        RunUntil(() => User.Gems > gemsBefore);

        Assert.Equal(Account.GetCurrency("GS"), User.Gems);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARefusedPurchaseCostsNothingAndFreesTheShop()
    {
        Launch();
        var gold = User.Gold = 5000;
        Driver.Tap("ShopTab");
        Driver.Tap("shop_exp/Bundle_16");
        Driver.Tap("UIShopConfirmationPopup/Buy");
        RunUntil(() => !Confirmation.IsOpen);

        Assert.Equal(gold, User.Gold);
        Driver.Wait(1);
        Driver.Tap("shop_exp/Bundle_16");
        Assert.True(Confirmation.IsOpen);
    }

    [Fact]
    public void AShopThatArrivesDuringABuildIsShownAlone()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        User.isAnonymousLogin = false;
        var screen = Scenes.Find<UIShopScreen_new>()!;
        var older = screen.Initialize(new() { Children = [new() { Name = "shop_supplies" }, new() { Name = "shop_skins" }] });
        var newer = screen.Initialize(new() { Children = [new() { Name = "shop_resources" }] });
        RunUntil(() => older.IsCompleted && newer.IsCompleted);

        Assert.Equal(["shop_resources"], screen.ScrollRect.Content!.Children.Select(division => division.Name));
    }

    [Fact]
    public void ACountersPlusSlidesFromTheOffersToTheResources()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("RegistrationOffer/SignUp");
        Driver.Tap("Gold/plus");
        Driver.WaitFor("shop_bundles/Bundle_23");
    }
}
