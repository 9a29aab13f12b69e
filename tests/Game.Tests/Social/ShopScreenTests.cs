/*
 * Plays the shop page as a user does and checks its cards, purchases, scrolling and layout,
 * comparing the client's balances with the account record where something is bought. Some tests
 * use the server's goods; others hand their own Element tree to UIShopScreen_new.Initialize, often
 * through Show. Initialize builds over several frames and returns a handle, so a test runs frames
 * until IsCompleted before it looks at the result. Account changes made before Launch are what the
 * client loads at its start. Geometry is compared in screen coordinates through GetRect and
 * AssertApart.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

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
        // The position is taken once the popup has had time to settle. Both taps then go to the
        // same point, even if the first one has already begun to close the popup.
        Driver.Wait(0.3);
        var buy = Driver.GetMiddle(Driver.WaitFor("UIShopConfirmationPopup/Buy"));
        Driver.Tap(buy);
        Driver.Tap(buy);
        Driver.CollectChest();

        // The chest costs 400 gold and yields 60 to 120, so the balance changes by -340 to -280.
        // Paying twice would fall far below that range.
        Assert.InRange(User.Gold - goldBefore, -400 + 60, -400 + 120);
        Assert.Equal(Account.GetCurrency("GC"), User.Gold);
        Assert.Null(Driver.Find("shop_chests/Chest_40/Sold"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ChestsThatWereBoughtJustBeforeACrashOpenInTurnAtTheNextStart()
    {
        // The chests are granted on the server before the client starts, which is the state a
        // crash between purchase and opening leaves.
        string[] chests = [Account.Own("Chest_40"), Account.Own("Chest_40")];
        Launch();

        Driver.CollectChest();
        // Between the two chests no summary may appear; it comes once, after the last.
        Assert.Null(Driver.Find("RewardSummary"));
        Driver.CollectChest();
        RunUntil(() => Driver.Find("RewardSummary") != null);

        Assert.DoesNotContain(User.Chests, owned => chests.Contains(owned.ItemInstanceId));
        // Two chests of 60 to 120 gold on top of 500 give 620 to 740.
        Assert.InRange(Account.GetCurrency("GC"), 500 + 2 * 60, 500 + 2 * 120);
        Assert.Empty(Errors);
    }

    [Fact]
    public void BoughtCandyIsHeardFeedsItsMonsterAndMarksTheCard()
    {
        Launch();
        AudioOutput.IsOpen = true;
        var candyBefore = User.MonsterPool.Sum(monster => monster.totalCandy);
        Driver.Tap("ShopTab");
        Driver.Tap("shop_exp/Bundle_14");
        Driver.Tap("UIShopConfirmationPopup/Buy");
        Driver.WaitFor("shop_exp/Bundle_14/Sold");
        AudioOutput.IsOpen = false;

        Assert.Contains("ExpTick", AudioOutput.GetPlaying());
        // The card and the confirmation must show the same candy progress. The popup may already
        // be closed here, so inactive children are searched as well.
        Assert.Equal(GetCandy(Driver.Find("shop_exp/Bundle_14")!), GetCandy(Confirmation.Object));
        Assert.True(User.MonsterPool.Sum(monster => monster.totalCandy) > candyBefore);
        Assert.Empty(Errors);

        static float GetCandy(SceneObject card) => card.GetInChildren<UIAnimatedProgressBar>(includeInactive: true)!.curValue;
    }

    [Fact]
    public void CandyThatNoMonsterCanUseIsUnavailable()
    {
        // Gives each monster 100,000 candy before the launch, so that none has room for the
        // bundle's.
        Account.Change(player => player.AddCandy(player.GetItems("Monster").ToDictionary(monster => monster.ItemInstanceId, _ => 100_000)));
        Launch();
        Driver.Tap("ShopTab");

        Assert.Equal("Not available", Driver.WaitFor("shop_exp/Bundle_14/Sold").GetInChildren<RichText>()!.Text);
    }

    [Fact]
    public void TheOfferLightsTheTabAndIsSoldOnceWithAllItHolds()
    {
        // The 10 extra gems bring the account to exactly the offer's price; both balances are
        // expected to be 0 afterwards.
        Account.Change(record => record.Earn("GS", 10));
        Launch();
        var stonesBefore = User.RainbowStones;
        Driver.WaitFor("OfferBadge");
        Driver.Tap("ShopTab");
        Driver.Tap("offer_start_name/Bundle_22");
        Assert.Null(Driver.Find("OfferBadge"));
        Driver.Tap("UIShopConfirmationPopup/Buy");
        Driver.CollectChest();

        Assert.True(User.RainbowStones > stonesBefore);
        Assert.Equal((0, 0), (User.Gems, Account.GetCurrency("GS")));
        Assert.Equal(Account.GetCurrency("RS"), User.RainbowStones);
        // The pause lets the reward display end, so that the tap would reach the sold offer. It
        // must not open the confirmation.
        Driver.Wait(1);
        Driver.Tap(Driver.GetMiddle(Driver.Find("offer_start_name")!));
        Assert.False(Confirmation.IsOpen);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(119, false)]
    [InlineData(120, true)]
    public void ASkinIsSoldOnlyForItsWholePrice(int gems, bool isAffordable)
    {
        // A new account holds 50 gems, so earning 69 or 70 makes 119 or 120. The skin costs 120:
        // one gem less keeps Buy off, and the exact sum leaves 0.
        Account.Change(record => record.Earn("GS", gems - 50));
        Launch();
        Driver.Tap("ShopTab");
        Driver.Tap("Divisions/shop_supplies");
        Driver.Tap("shop_skins/MonsterSkin_frost");
        Assert.Equal(isAffordable, Driver.WaitFor("UIShopConfirmationPopup/Buy").GetInChildren<Button>()!.Interactable);
        if (!isAffordable)
            return;
        Driver.Tap("UIShopConfirmationPopup/Buy");
        Driver.WaitFor("MonsterSkin_frost/Sold");
        Assert.Contains(User.MonsterSkins, skin => skin.Id == "frost");
        Assert.Equal(0, User.Gems);
    }

    [Theory]
    [InlineData("shop_skins/MonsterSkin_frost", true)]
    [InlineData("shop_chests/Chest_40", false)]
    public void BeforeASkinIsBoughtItSaysWhoCanWearIt(string card, bool isWorn)
    {
        Launch();
        Driver.Tap("ShopTab");
        // Calls the card's handler itself, so the result does not depend on whether the card is
        // scrolled into view.
        Driver.WaitFor(card).GetInChildren<UIItem>()!.OnTapped();

        var text = LocalizationManager.GetLocalizedValue("UISkinBuyConfirmationPopup_text");
        Assert.Equal(isWorn, Confirmation.Object.GetAllInChildren<RichText>().Any(label => label.Text == text));
    }

    [Theory]
    [InlineData("shop_chests/Chest_40")]
    [InlineData("shop_chests/Chest_40/Price")]
    [InlineData("offer_start_name/Bundle_22")]
    [InlineData("RegistrationOffer/SignUp")]
    public void ADragFromACardScrollsThePageSilentlyAndTapsNothing(string start)
    {
        Launch();
        Driver.Tap("ShopTab");
        var pressed = Driver.WaitFor(start);
        // The page must have come to rest before the start point is measured, or its own movement
        // would count as part of the drag.
        Driver.Wait(1);
        var from = Driver.GetMiddle(pressed);
        var buttons = pressed.GetAllInChildren<CustomButton>();

        Driver.Press(from);
        Driver.MoveTo(from - new Vector2(100, 0));
        // The buttons are muted while the drag lasts and must all have their sound back after the
        // release.
        Assert.DoesNotContain(buttons, button => button.enableSound);
        Driver.Release();

        // The pointer moves 100 to the left; the card must follow by more than 50, which leaves
        // some slack. An empty popup stack proves that the release was not taken for a tap.
        Assert.True(Driver.GetMiddle(pressed).X < from.X - 50);
        Assert.Equal(0, Scenes.Find<UIClientOffline>()!.GetPopupStackCount());
        Assert.DoesNotContain(buttons, button => !button.enableSound);
    }

    [Fact]
    public void AnExpiredSectionBringsTheServersShopBack()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        // The section's end is the present moment, so it expires as soon as it is shown. That
        // raises the expiry event, and the shop fetched in response replaces this one.
        var section = new Container { Name = "shop_exp", EndDate = DateTimeHelper.UtcNow };
        var tab = new Element { Name = "shop_supplies", Children = [section] };
        var build = Scenes.Find<UIShopScreen_new>()!.Initialize(new() { Children = [tab] });
        RunUntil(() => build.IsCompleted);
        Assert.Null(Driver.Find("shop_chests"));

        Driver.WaitFor("shop_chests/Chest_40");
        // One section that ends must raise the event once, not again in each following frame.
        Assert.Single(Logged, line => line.Contains("[UIContainer] - shop_exp executing ElementExpiredEvent: endDate"));
    }

    /// <summary>By this game's clock the day's candy has ended, by the server's it has not.</summary>
    [Fact]
    public void WhatIsListedAfterItsEndVanishesAndTheShopIsAskedForWithPauses()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_exp");
        // Moves only the client's clock two days ahead, so the server keeps listing a section that
        // the client regards as over.
        DateTimeHelper.SetReferenceTime(Clock.UtcNow.AddDays(2));
        RunUntil(() => Driver.Find("shop_chests") != null && Driver.Find("shop_exp") == null);
        var chests = Driver.Find("shop_chests");
        var requests = CountRequests();

        Driver.Wait(12);
        // Within 12 seconds exactly one more request may go out, since asking at once after each
        // unchanged answer would flood the server. The chest section must be the same object, so
        // the answer did not rebuild the page.
        Assert.Equal(requests + 1, CountRequests());
        Assert.Same(chests, Driver.Find("shop_chests"));

        DateTimeHelper.SetReferenceTime(Clock.UtcNow);
        RunUntil(() => Driver.Find("shop_exp") != null);
        requests = CountRequests();
        // With the clocks in agreement again nothing listed is over, so a whole minute passes
        // without a request.
        Driver.Wait(60);
        Assert.Equal(requests, CountRequests());

        int CountRequests() => Logged.Count(line => line.Contains("starting to request shop"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(8)]
    public void AnOfferShowsAllItsItemsHereAndBeforeThePurchase(int count)
    {
        Show(new Element { Children = [CreateOffer("offer", count)] });
        var items = Driver.Find("offer")!.GetAllInChildren<UIItem>().ToList();
        Assert.Equal(count, items.Count);
        // Or names end with "…".
        Assert.All(items, item => Assert.InRange(item.Object.GetInChildren<RichText>()!.PreferredWidth, 100, ((UIObject)item.Object).Width));
        AssertApart("offer", "Chest_40");

        Driver.Tap("offer/Price");
        Driver.WaitFor("UIShopConfirmationPopup/Buy");
        // The popup must stand still before its items are measured.
        Driver.Wait(1);
        Assert.Equal(count, Confirmation.Object.GetAllInChildren<UIItem>().Count());
        AssertApart("UIShopConfirmationPopup/Body", "Chest_40");
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(10, true)]
    [InlineData(30, false)]
    public void AnOffersPriceStandsInTheMiddleUnlessAFormerOneIsBesideIt(float formerPrice, bool isInTheMiddle)
    {
        // CreateOffer sets the price to 10. A former price of 0 or 10 is no reduction and is not
        // shown, so the price stays centred; 30 is shown beside it and pushes it aside.
        var offer = CreateOffer("offer", 1);
        offer.StandardPrice = formerPrice;
        Show(new Element { Children = [offer] });

        Assert.Equal(isInTheMiddle, Math.Abs(Driver.GetMiddle(Driver.Find("offer")!).X - Driver.GetMiddle(Driver.Find("offer/Price")!).X) < 1);
    }

    [Fact]
    public void OffersInASectionStandSideBySide()
    {
        var offers = new Container { Name = "shop_bundles", Rows = 2, Children = [CreateOffer("offer", 1), CreateOffer("offer", 7)] };
        Show(new Element { Children = [offers] });
        AssertApart("shop_bundles", "offer");
    }

    [Fact]
    public void TheHeadingOfASectionWithOneCardIsNotCoveredByItsTime()
    {
        var card = new SmallItem { ItemId = "Chest_40", ItemType = "BOX" };
        Show(new Element { Children = [new Container { Name = "shop_bundles", EndDate = Clock.UtcNow.AddDays(1), Children = [card] }] });

        var heading = Driver.Find("shop_bundles")!.GetInChildren<RichText>()!;
        // The label's rectangle can be wider than its text, so the end of the heading is its left
        // edge plus the preferred width. That point must lie left of the timer.
        var end = heading.Object.ToScreenPoint(heading.Object.LocalRect.Min + new Vector2(heading.PreferredWidth, 0));
        Assert.True(end.X < GetRect(Driver.Find("shop_bundles/Timer")!).X);
    }

    [Fact]
    public void AnOfferThatWasBoughtIsNotForSale()
    {
        var offer = CreateOffer("offer", 2);
        offer.Bought = true;
        Show(new Element { Children = [offer] });

        Assert.Equal("Claimed", Driver.Find("offer/Sold")!.GetInChildren<RichText>()!.Text);
        Driver.Tap(Driver.GetMiddle(Driver.Find("offer")!));
        Assert.False(Confirmation.IsOpen);
    }

    [Fact]
    public void AnItemThatTheGameDoesNotKnowHidesNoneBesideIt()
    {
        // The first three cannot be resolved: a chest number without a definition and two ids of
        // an unknown kind, one of them with valid texts. Only the fourth gets a card, and its
        // neighbours must not stop it.
        SmallItem[] items =
        [
            new() { ItemId = "Chest_999", ItemType = "BOX" },
            new() { ItemId = "Relic_1" },
            new() { ItemId = "Relic_2", Name = "shop_chests", Subtitle = "New" },
            new() { ItemId = "Chest_40", ItemType = "BOX" },
        ];
        Show(new Element { Children = [new Container { Name = "shop_chests", Children = [.. items] }] });
        Assert.Equal("Chest_40", Driver.Find("shop_chests")!.GetAllInChildren<UIItem>().Single().Object.Name);
    }

    [Fact]
    public void WhatHoldsOnlyUnknownItemsIsNotShown()
    {
        var offer = new Offer { Name = "offer", Items = [new() { ItemId = "Relic_1" }] };
        var section = new Container { Name = "relics", Children = [new SmallItem { ItemId = "Relic_1" }] };
        Show(
            new Element { Name = "new", Children = [section, offer] },
            new Element { Name = "shop_resources", Children = [section, CreateOffer("known", 1)] });

        // The "relics" section is missing from both divisions. The first division is left with
        // nothing to show and loses its tab as well, so one tab remains.
        Assert.Equal([false, false, true], new[] { "offer", "relics", "known" }.Select(name => Driver.Find(name) != null));
        Assert.Single(Driver.Find("Divisions")!.GetAllInChildren<UIShopTabButton>());
    }

    /// <summary>A plain item has no panel.</summary>
    [Fact]
    public void ASectionWhoseItemsHaveNoCardIsNotShown()
    {
        // Container children need one of the card types such as SmallItem; a known ItemId alone is
        // not enough.
        var section = new Container { Name = "relics", Children = [new Item { ItemId = "Chest_40", ItemType = "BOX" }] };
        Show(new Element { Name = "shop_resources", Children = [section, CreateOffer("known", 1)] });

        Assert.Null(Driver.Find("relics"));
    }

    [Fact]
    public void GoodsThatComeWithNewerTablesAreShownThen()
    {
        var tab = new Element { Children = [new SmallItem { ItemId = "Chest_99", ItemType = "BOX" }, CreateOffer("known", 1)] };
        Show(tab);
        Assert.Null(Driver.Find("Chest_99"));

        // Adds the missing definition and passes the same tab object again. The build must look
        // the chest up anew and not remember that it was unknown.
        GameDataManager.Instance.ChestDefs.Add(new() { id = 99, chestName = "chest_small_name", sprite = "chest_3" });
        Scenes.Find<UIShopScreen_new>()!.Initialize(new() { Children = [tab] });
        Driver.WaitFor("Chest_99");
    }

    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    public void TheLastDivisionsTabIsInReachBesideTheCounters(int count)
    {
        Show([.. Enumerable.Range(1, count).Select(i => CreateTab($"tab{i}", 7))]);

        Scenes.Find<UIShopScreen_new>()!.GoToResourcesMainDivision();
        // Leaves time for the slide to the last division, and for the tab bar to follow it.
        Driver.Wait(5);

        var tab = Driver.Find($"Divisions/tab{count}")!;
        Assert.True(tab.Get<UIShopTabButton>()!.IsChosen);
        // The right edge of the tab must end before the gold counter begins, otherwise the counter
        // would cover it. Tapping the tab before it shows that the bar can be used there too.
        Assert.True(GetRect(tab).Max.X < GetRect(Driver.Find("CurrenciesPanel/Gold")!).X);
        Driver.Tap($"Divisions/tab{count - 1}");
    }

    [Fact]
    public void TheLitTabLeadsBackToItsDivision()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        var content = Scenes.Find<UIShopScreen_new>()!.ScrollRect.Content!;
        Driver.Tap("Divisions/shop_supplies");
        Driver.Wait(2);
        // The resting place of the division, measured after its slide has ended.
        var place = content.AnchoredPosition.X;
        Driver.Scroll("shop_chests", -1);
        Driver.Wait(1);
        // The scroll has moved the page by more than 100 but not out of the division, so its tab
        // is still lit. Tapping a lit tab must therefore not be ignored: it returns to the start
        // within 1 unit.
        Assert.NotEqual(place, content.AnchoredPosition.X, tolerance: 100);
        AssertLit("shop_supplies");

        Driver.Tap("Divisions/shop_supplies");
        Driver.Wait(2);

        Assert.Equal(place, content.AnchoredPosition.X, tolerance: 1);
    }

    /// <summary>The last two divisions fit on one page, so their tabs lead to the same place.</summary>
    [Fact]
    public void ATabIsLitByAClickUntilAHandScrollsOn()
    {
        Show(CreateTab("first", 7), CreateTab("second", 7), CreateTab("third", 7), CreateTab("last", 1));
        // "third" and "last" share one resting place, so the position cannot tell which is lit.
        // The change from one to the other and back shows that the tap decides.
        foreach (var name in new[] { "last", "third", "last" })
        {
            Driver.Tap($"Divisions/{name}");
            Driver.Wait(2);
            AssertLit(name);
        }
        // There is nothing beyond the end.
        Driver.Scroll("last/offer", -3);
        Driver.Drag(new Vector2(1000, 600), new(700, 600));
        Driver.Wait(1);
        AssertLit("last");

        // One step back really moves the page, so from here on the position decides again and
        // "third" is lit. Thirty steps go past the beginning, where the page stops at "first".
        Driver.Scroll("last/offer", 1);
        Driver.Wait(1);
        AssertLit("third");
        Driver.Scroll("last/offer", 30);
        Driver.Wait(1);
        AssertLit("first");
    }

    [Fact]
    public void AHandOnThePageEndsItsSlide()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        var content = Scenes.Find<UIShopScreen_new>()!.ScrollRect.Content!;

        Driver.Tap("Divisions/shop_resources");
        // The press comes while the page is still sliding to the tapped division. The pointer
        // stays down for the whole second, during which the content may not move.
        Driver.Press(new(1000, 600));
        var held = content.AnchoredPosition.X;
        Driver.Wait(1);

        Assert.Equal(held, content.AnchoredPosition.X, tolerance: 1);
    }

    [Fact]
    public void AShopThatIsFilledAnewUnderTheHandScrollsAgain()
    {
        Launch();
        Driver.Tap("ShopTab");
        var from = Driver.GetMiddle(Driver.WaitFor("shop_chests/Chest_40"));
        Driver.Press(from);
        // The drag is left unfinished on purpose: the page is emptied while the pointer is still
        // down, and the release comes when the dragged card may no longer exist.
        Driver.MoveTo(from - new Vector2(100, 0));

        Scenes.Find<UIShopScreen_new>()!.OnElementExpiredEvent();
        Driver.Release();
        Driver.Tap("LoadingCover/Retry");
        Driver.WaitFor("shop_chests/Chest_40");
        var content = Scenes.Find<UIShopScreen_new>()!.ScrollRect.Content!;
        var place = content.AnchoredPosition.X;
        Driver.Scroll("shop_chests", -3);
        Driver.Wait(1);

        // Three scroll steps must move the page 300 to 400 units. A page that still believed
        // itself held by the hand would stay where it was.
        Assert.InRange(content.AnchoredPosition.X, place - 400, place - 300);
    }

    [Fact]
    public void AShopThatDoesNotComeCanBeAskedForAgain()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        // Covers the page as an expired section would, and the cover's Retry must then lead to a
        // complete shop.
        Scenes.Find<UIShopScreen_new>()!.OnElementExpiredEvent();

        Driver.Tap("LoadingCover/Retry");
        Driver.WaitFor("shop_chests/Chest_40");
    }

    [Fact]
    public void LayoutsAreSwitchedAtEveryDepthAndWhereHidden()
    {
        // One layout sits on the root and the other on an inactive child, so a search that skips
        // hidden objects would leave the second enabled. No client needs to run for this.
        LayoutGroup[] layouts = [new HorizontalLayout(), new GridLayout()];
        var hidden = new UIObject("Hidden", Place.Fill).With(layouts[1]).Inactive();
        var root = new UIObject("Root", Place.Fill) { Children = [hidden] }.With(layouts[0]);

        UIShopScreen_new.SetLayoutActive(root, false);

        Assert.DoesNotContain(layouts, layout => layout.Enabled);
    }

    [Fact]
    public void SigningUpThroughTheCardEarnsItsGems()
    {
        Launch();
        var gemsBefore = User.Gems;
        Driver.Tap("ShopTab");
        Driver.Tap("RegistrationOffer/SignUp");
        Driver.Tap("Register/Email");
        // A fresh address for each run, so an account left by an earlier one cannot block the
        // registration.
        Driver.Type($"{Guid.NewGuid():N}@example.org");
        Driver.Tap("Register/Password");
        Driver.Type("pickled-kite");
        Driver.Tap("Register/Submit");
        RunUntil(() => !User.isAnonymousLogin);
        Driver.PressKey(Key.Escape);
        RunUntil(() => Driver.Find("RewardSummary") != null);
        // The summary is caught a tenth of a second after it appears, while it is still at the
        // card from which it starts.
        Driver.Wait(0.1);
        var gain = Driver.GetMiddle(Driver.Find("RewardSummary")!);
        var card = Driver.Find("RegistrationOffer")!;
        Assert.True(card.Contains(gain), $"{gain} is beside the card");
        Assert.Equal(gemsBefore + MainMenuManager.RegisterGems, User.Gems);

        Assert.Equal(Account.GetCurrency("GS"), User.Gems);
        Assert.Empty(Errors);
    }

    /// <summary>There is no card while the shop loads, nor when it could not be loaded.</summary>
    [Fact]
    public void SigningUpWithoutTheCardEarnsItsGemsInTheNextMenu()
    {
        Launch();
        var gemsBefore = User.Gems;
        var email = $"{Guid.NewGuid():N}@example.org";
        // Registers on the server without the client's form, so the running client does not book
        // the reward. It is expected after the next start.
        Account.Call("/Client/AddUsernamePassword", new { Username = "ann", Email = email, Password = "pickled-kite" });

        Restart();

        Assert.Equal(gemsBefore + MainMenuManager.RegisterGems, User.Gems);
        Assert.Equal(Account.GetCurrency("GS"), User.Gems);
        // Once more, now that the reward has been collected; this start must not log an error
        // either.
        Restart();
        Assert.Empty(Errors);
    }

    /// <summary>They follow the player's data from their creation on, long before the page is opened.</summary>
    [Theory]
    [InlineData("team")]
    [InlineData("evolution")]
    public void WhateverHasChangedTheCardsShowWhatNewOnesWould(string change)
    {
        Account.Change(player => player.Grant("MonsterSkin_frost"));
        Launch();
        // The server's first shop must be finished, or its build could replace the one set up
        // below.
        RunUntil(() => Logged.Any(line => line.Contains("[UIShopScreen_new] - Initialized")));
        var monster = User.MonsterPool[0];
        monster.SelectedSkinData = new(monster.monsterRaceID, monster.selectedSkin = "frost");
        // The same goods appear as section cards and as parts of an offer, since both kinds have
        // to follow the player's data.
        var shop = new Shop
        {
            Children = [new() { Children = [new Container { Children = [.. Describe<SmallItem>()] }, new Offer { Items = Describe<OfferItem>() }] }],
        };
        var screen = Scenes.Find<UIShopScreen_new>()!;
        var build = screen.Initialize(shop);
        if (change == "evolution")
        {
            // The first cards wait, still hidden, for the others.
            RunUntil(() => screen.Object.GetInChildren<UIItem>(includeInactive: true) != null);
            // Turns the monster into its next stage during the build, then announces the change as
            // the game does.
            monster.monsterRaceID = GameDataManager.Instance.MonsterEvolutionDefs
                .First(def => def.monsterRaceID == monster.monsterRaceID).evoMonsterRaceID;
            MainMenuManager.Instance.OnUpdatePlayerData();
        }
        RunUntil(() => build.IsCompleted);
        if (change == "team")
        {
            Driver.OpenTeamPage();
            Driver.Tap("Team3");
        }
        Driver.Tap("ShopTab");
        var shown = ReadCards();

        // The second build is the yardstick: cards made after the change must read exactly like
        // those that lived through it.
        build = Scenes.Find<UIShopScreen_new>()!.Initialize(shop);
        RunUntil(() => build.IsCompleted);
        Assert.Equal(ReadCards(), shown);

        // The ids are taken from the monster when the shop is put together, before the evolution,
        // so both builds describe identical goods.
        List<T> Describe<T>() where T : Item, new() =>
        [
            new() { ItemId = "Bundle_14", ItemType = "EXP", CustomData = new() { ["monsterRaceId"] = monster.monsterRaceID } },
            new() { ItemId = "MonsterSkin_frost", ItemType = "SKIN" },
            new() { ItemId = GameConfig.MONSTER_ID_PREFIX + monster.monsterRaceID, ItemType = "MONSTER" },
        ];

        // Condenses each card into its texts and sprite names, in order. The pause lets the cards
        // finish their updates.
        List<string> ReadCards()
        {
            Driver.Wait(1);
            return Scenes.FindAll<UIItem>().ConvertAll(card => string.Join(" | ",
                card.Object.GetAllInChildren<RichText>().Select(label => label.Text)
                    .Concat(card.Object.GetAllInChildren<Image>().Select(image => $"{image.Sprite?.Name}"))));
        }
    }

    [Fact]
    public void ARefusedPurchaseCostsNothingAndFreesTheShop()
    {
        Launch();
        // Raises the gold in the client only. The card looks affordable there, while the server
        // still knows the true balance and refuses.
        var gold = User.Gold = 5000;
        Driver.Tap("ShopTab");
        Driver.Tap("shop_exp/Bundle_16");
        Driver.Tap("UIShopConfirmationPopup/Buy");
        RunUntil(() => !Confirmation.IsOpen);

        Assert.Equal(gold, User.Gold);
        Driver.Wait(1);
        // The popup must open again, so the refusal has not left the shop locked.
        Driver.Tap("shop_exp/Bundle_16");
        Assert.True(Confirmation.IsOpen);
    }

    [Fact]
    public void AShopThatArrivesDuringABuildIsShownAlone()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        // The sign-up offer is for anonymous players. With the flag cleared, the content holds
        // only the divisions passed in.
        User.isAnonymousLogin = false;
        var screen = Scenes.Find<UIShopScreen_new>()!;
        // Deliberately not awaited, so the second call overtakes the first build. Both handles
        // must still complete, or the wait below would never end, and the older divisions must
        // leave no trace.
        var older = screen.Initialize(new() { Children = [new() { Name = "shop_supplies" }, new() { Name = "shop_skins" }] });
        var newer = screen.Initialize(new() { Children = [new() { Name = "shop_resources" }] });
        RunUntil(() => older.IsCompleted && newer.IsCompleted);

        Assert.Equal(["shop_resources"], screen.ScrollRect.Content!.Children.Select(division => division.Name));
    }

    [Fact]
    public void WhatHasNoNameHasNoHeading()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        // Nothing here has a name: neither the item, its container nor the offer. A heading looked
        // up all the same would show the missing-text mark.
        var item = new SmallItem { Subtitle = "New", ItemId = "Nothing" };
        var screen = Scenes.Find<UIShopScreen_new>()!;
        var build = screen.Initialize(new() { Children = [new() { Children = [new Container { Children = [item] }, new Offer()] }] });
        RunUntil(() => build.IsCompleted);

        var labels = Driver.Find("ShopPage")!.GetAllInChildren<RichText>();
        Assert.DoesNotContain(labels, label => label.Text.Contains(LocalizationManager.MissingTextMark));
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

    [Fact]
    public void BackLeadsToThePageBeforeTheShopHoweverOftenAPlusWasTapped()
    {
        Launch();
        Driver.Tap("TeamTab");
        Driver.Tap("Gold/plus");
        // This plus is tapped with the shop already open. It must not record the shop as the page
        // to return to, or ShopBack would lead to the shop itself.
        Driver.Tap("Gems/plus");
        Driver.Tap("ShopBack");

        Assert.Equal(UIClientOffline.TeamTab, Scenes.Find<UIClientOffline>()!.m_mainMenuTabs.currentTab);
    }

    /// <summary>
    /// Makes an offer of the given number of equal chests for 10 gems, with no former price and not
    /// yet bought.
    /// </summary>
    private static Offer CreateOffer(string name, int count) => new()
    {
        Name = name, Currency = Currencies.Gems, Price = 10,
        Items = [.. Enumerable.Range(0, count).Select(_ => new OfferItem { ItemId = "Chest_40", ItemType = "BOX" })],
    };

    private static Element CreateTab(string name, int count) => new() { Name = name, Children = [CreateOffer("offer", count)] };

    /// <summary>
    /// Compares the whole list of lit tabs, so a second lit one fails as well as none.
    /// </summary>
    private static void AssertLit(string tab) =>
        Assert.Equal([tab], Scenes.FindAll<UIShopTabButton>().Where(button => button.IsChosen).Select(button => button.Object.Name));

    private static Rect GetRect(UIObject item) =>
        Rect.FromCorners(item.ToScreenPoint(item.LocalRect.Min), item.ToScreenPoint(item.LocalRect.Max));

    /// <summary>Within a panel, the elements of a name neither overlap nor hang over its edge.</summary>
    private static void AssertApart(string panel, string name)
    {
        // A rectangle lies inside the panel when cutting it with the panel leaves it unchanged.
        // For overlaps each one is compared only with those after it, which covers each pair once.
        // NotEmpty is needed because the checks on all rectangles would pass with none found.
        var room = GetRect(Driver.Find(panel)!);
        var rects = Driver.FindAll($"{panel}/{name}").ConvertAll(GetRect);
        Assert.NotEmpty(rects);
        Assert.All(rects, rect => Assert.Equal(rect, rect.Intersect(room)));
        Assert.All(rects.Index(), entry => Assert.All(rects.Skip(entry.Index + 1), other => Assert.True(entry.Item.Intersect(other).IsEmpty)));
    }

    /// <summary>Opens the shop with these divisions in place of the server's.</summary>
    private void Show(params Element[] divisions)
    {
        // The server's shop is awaited first, so that its late arrival cannot replace these
        // divisions. The final half second lets the layout settle for tests that measure
        // positions.
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests/Chest_40");
        User.isAnonymousLogin = false;
        var build = Scenes.Find<UIShopScreen_new>()!.Initialize(new() { Children = [.. divisions] });
        RunUntil(() => build.IsCompleted);
        Driver.Wait(0.5);
    }
}
