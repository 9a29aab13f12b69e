/*
 * Plays through the colors tab of the monster editor to check which skins and colors are merely
 * tried on, which are worn, and which reach the stored account. A test normally prepares the
 * account, launches the client, opens the tab through OpenTab and then taps as a player would.
 * Assertions compare three places that can differ for a while: the preview, the client's User and
 * the record of the Account. Uploads and drawings arrive later, so they are awaited with RunUntil
 * and not asserted at once.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.TestKit.TeamPage;

namespace MonsterFive.Game.Tests;

public class SkinTests : ClientTest
{
    /// <summary>
    /// Looked up anew at each use, so after Restart it gives the monster of the new session and not
    /// a stale object.
    /// </summary>
    private static MonsterData Monster => User.FindMonster(Members[0])!;

    private static MonsterViewRenderController Preview => Scenes.Find<MonsterViewRenderController>()!;

    private static UIMonsterEditorPopup Editor => Scenes.Find<UIMonsterEditorPopup>()!;

    /// <summary>
    /// Tells whether the preview can be found on screen. IsPreviewed tells which drawing it holds,
    /// and the tests need both, since a drawing may be loaded while nothing is shown.
    /// </summary>
    private static bool IsSeen => Driver.Find("UIMonsterEditorPopup/Preview") != null;

    private static UIMonsterRecolorWindow RecolorWindow => Scenes.Find<UIMonsterRecolorWindow>()!;

    /// <summary>
    /// Compares the stored text with what the client would write now, so it turns true only once
    /// the latest edit has arrived. It is false while the record has no teams yet.
    /// </summary>
    private bool AreTeamsStored => (string?)Account.GetRecord()["UserData"]!["Teams"]?["Value"] == User.GetPoolConfigDictionary()["Teams"];

    [Fact]
    public void ColorsAndASkinThatAreOnlyTriedOnAreNotWorn()
    {
        OpenTab();
        // Gives the second option colors without a roll, so that there is something to look at and
        // no stones are spent.
        Monster.SetGeneratedChroma("base", 2, new() { chromaIndex = 1 });
        Driver.Tap("Option2/Look");
        Driver.ChooseSkin("frost");
        // The 50 gems of a new account do not cover the price of 120, so the skin can be tried on
        // but not bought.
        Assert.False(Driver.WaitFor("BuySkin").Get<Button>()!.Interactable);

        CloseEditor();

        Assert.Equal(("base", new("1", "base")), (Monster.selectedSkin, Monster.SelectedSkinData));
        // The camera of the preview must stop with the editor, or it would go on drawing unseen.
        Assert.False(Preview.Object.GetInChildren<Camera>()!.Enabled);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ColorsAreStoredAsTheBackKeyClosesTheEditor()
    {
        OpenTab();
        Monster.SetGeneratedChroma("base", 2, new() { chromaIndex = 1 });
        Driver.Tap("Option2/Look");
        Driver.PressKey(Key.Escape);
        Driver.RunFrame();

        // Reads the entry of the team, not the monster, because the entry is what gets stored.
        Assert.Equal(2, User.Teams[0].monsterEntries[0].selectedChromaOption);
    }

    [Fact]
    public void ASkinThatIsListedButNotDrawnYetIsTriedOnAsAnEgg()
    {
        OpenTab();
        var skins = GameDataManager.Instance.MonsterSkinDefs;
        // A copy through JSON takes the changed template, so the definition that was loaded keeps
        // its own and only the entry in the list is exchanged.
        var frost = Json.Read<FamilySkinDef>(Json.Write(skins.Find(family => family.Id == "frost")))!;
        // Nothing can be loaded from this path, which forces the fallback drawing awaited below.
        frost.SkinDefs["1"].monsterSkinTemplate_Front = new("Monsters/unknown");
        skins[skins.FindIndex(family => family.Id == "frost")] = frost;

        Driver.ChooseSkin("frost");

        RunUntil(() => IsPreviewed("Placeholder"));
        RunUntil(() => Driver.Find("UIMonsterEditorPopup/Preview") != null);
    }

    [Fact]
    public void ABoughtSkinIsPaidOnceAndWornAlsoWhenTheWindowClosesOnItsTab()
    {
        OpenTab(gems: 100);
        Driver.ChooseSkin("frost");
        Driver.Tap("BuySkin");
        Driver.Tap("UISkinBuyConfirmationPopup/Buy");
        Driver.WaitFor("Option1/ReRoll");
        // 50 gems of the new account plus 100, less the price of 120, leave 30. The client and the
        // account must agree, so a second charge on either side shows.
        Assert.Equal(30, User.Gems);
        Assert.Equal(30, Account.GetCurrency(Currencies.Gems));

        // Quits with the editor still open on this tab, so the skin has to be stored by quitting
        // and not by closing. The quit flag is reset before the restart, or the next session would
        // start with it set.
        Application.Quit();
        RunUntil(() => Application.HasQuit);
        Application.ResetQuit();
        Restart();

        Assert.Equal("frost", Monster.SelectedSkinData.skinId);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ANewSkinIsStoredWhenTheEditorCloses()
    {
        // Granted before the launch, since the client reads what it owns when it logs in.
        Account.Change(player => player.Grant("MonsterSkin_frost"));
        OpenTab();
        Driver.ChooseSkin("frost");
        Driver.Tap("UIMonsterEditorPopup/Close");
        // The teams are stored compressed, so the name of the skin can only be found after
        // unpacking.
        RunUntil(() => DataUtils.Decompress((string)Account.GetRecord()["UserData"]!["Teams"]!["Value"]!)!.Contains("frost"));
    }

    [Fact]
    public void ARefusedPurchaseGrantsNothingAndItsRestartLosesNoEdit()
    {
        OpenTab(gems: 100);
        // Swaps the first two skills as an edit that is not stored yet. Skills 1 and 2 become 2
        // and 1, and reading them in reverse order at the end gives the old pair again if the edit
        // survived.
        var skills = (Monster.skillID1, Monster.skillID2);
        (Monster.skillID2, Monster.skillID1) = skills;
        // Taken behind the client's back: it still counts 150 gems and offers the purchase, while
        // the account has 50 and refuses.
        Account.Change(player => player.TryPay(Currencies.Gems, 100));
        Driver.ChooseSkin("frost");
        Driver.Tap("BuySkin");
        Driver.Tap("UISkinBuyConfirmationPopup/Buy");
        RunUntil(() => Alert.Current != null);
        // The edit must be stored before the alert is confirmed, because the restart loads the
        // teams from the account again.
        Driver.WaitUntil(() => AreTeamsStored, "the upload");
        PressAlertAndRunUntilMenu();

        Assert.Equal(50, User.Gems);
        Assert.Empty(User.MonsterSkins);
        Assert.Equal(skills, (Monster.skillID2, Monster.skillID1));
        Assert.Equal("base", Monster.selectedSkin);
    }

    [Fact]
    public void APickedColorGoesIntoItsOwnSlotOnceTheTabIsLeft()
    {
        OpenTab();
        var tab = Scenes.Find<UIMonsterCustomizationTab>()!;
        // Four different values, so a color that lands in a wrong slot is noticed. The slots count
        // from 1: slot 1 gets 2, and slot 4 gets 1.
        int[] picks = [2, 0, 3, 1];
        foreach (var (index, pick) in picks.Index())
            tab.OnColorIndexChanged(index + 1, pick);
        // The first pick was 2, so a 0 here shows that picks wait until the tab is left.
        Assert.Equal(0, Monster.SelectedSkinData.color1Index);

        Driver.Tap("InfoTab");
        Driver.Wait(0.4);

        var worn = Monster.SelectedSkinData;
        Assert.Equal(picks, new[] { worn.color1Index, worn.color2Index, worn.color3Index, worn.color4Index });
    }

    [Fact]
    public void OtherTabsShowTheFrontOfAMonsterThatWasTurned()
    {
        OpenTab();
        Driver.Tap("Customization/Turn");
        RunUntil(() => IsPreviewed("1_back"));
        Driver.Tap("InfoTab");
        RunUntil(() => IsPreviewed("1_front"));

        Driver.OpenColorsTab();
        Driver.Tap("Customization/Turn");
        RunUntil(() => IsPreviewed("1_back"));
    }

    [Fact]
    public void AMonsterIsSeenWhileItsOtherSideOrSkinLoadsButNotInAnotherOnesEditor()
    {
        OpenTab();
        Driver.Tap("Customization/Turn");
        // Right after the tap the old side is still in view, so that the monster does not vanish
        // while the other one loads.
        Assert.True(IsSeen && IsPreviewed("1_front"));
        Driver.Wait(0.1);
        Assert.True(IsSeen && IsPreviewed("1_back"));
        Driver.ChooseSkin("frost");
        Assert.True(IsSeen && IsPreviewed("1_back"));
        CloseEditor();

        Driver.Tap("Member2");
        Assert.True(Editor.IsOpen);
        // For another monster the old drawing must not bridge the loading time, so nothing is seen
        // until its own is ready.
        Assert.False(IsSeen);
        RunUntil(() => IsSeen);
        Assert.False(IsPreviewed("1_front") || IsPreviewed("1_back"));
    }

    [Fact]
    public void AMonsterThatWasTurnedIsRecoloredFromTheFront()
    {
        OpenTab(stones: 2);
        Driver.Tap("Customization/Turn");
        RunUntil(() => IsPreviewed("1_back"));
        // Three stones of the new account and two more are just enough for one roll, which costs
        // five.
        BeginRoll();
        Driver.Wait(1);
        Assert.True(IsPreviewed("1_front"));
        Assert.Equal("Recolor", Preview.MonsterView!.GetTransform()!.Get<Animator>()!.GetState().Name);
    }

    [Fact]
    public void RolledColorsAreWornAndRollingEndsWithTheStones()
    {
        // Eleven stones in all pay for two rolls of five and leave one. The second tap on Again
        // therefore finds too few and must change nothing.
        OpenTab(stones: 8);
        Driver.Tap("Option2/Look");
        BeginRoll();
        // The back key must not close this window, as the player still has to keep the colors or
        // roll again.
        Driver.PressKey(Key.Escape);
        Assert.True(RecolorWindow.IsOpen);
        Driver.Tap("UIMonsterRecolorWindow/Again");
        Driver.Tap("UIMonsterRecolorWindow/Again");
        Assert.NotNull(Driver.Find("UIMonsterRecolorWindow/Keep"));
        Driver.Tap("UIMonsterRecolorWindow/Keep");
        Driver.Tap("Option3/ReRoll");
        Driver.Tap("UIReRollConfirmationPopup/Close");
        CloseEditor();

        Assert.Equal(1, User.RainbowStones);
        Assert.Equal(1, Account.GetCurrency(Currencies.RainbowStones));
        // A copy, so that the comparison after the restart does not depend on an object that may
        // change until then.
        var worn = new MonsterSkinData(Monster.SelectedSkinData);
        Assert.Equal(2, worn.selectedChromaOption);

        Driver.Tap("HomeTab");
        RunUntil(() => AreTeamsStored);
        Restart();
        Assert.Equal(worn, Monster.SelectedSkinData);
        Assert.Equal(2, Monster.SelectedSkinData.selectedChromaOption);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Both ways must end alike: closing while the locked skin is tried on, and going back to the
    /// own skin first.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TryingALockedSkinOnLeavesTheNewColorsWorn(bool returnsToOwnSkin)
    {
        OpenTab(stones: 2);
        BeginRoll();
        Driver.Tap("UIMonsterRecolorWindow/Keep");
        Driver.WaitFor("Option2/ReRoll");
        Driver.ChooseSkin("frost");
        Driver.WaitFor("BuySkin");
        if (returnsToOwnSkin)
            Driver.ChooseSkin("base");
        CloseEditor();

        Assert.Equal(("base", 2), (Monster.selectedSkin, Monster.SelectedSkinData.selectedChromaOption));
    }

    [Fact]
    public void ARefusedRollSaysSoAndCostsNothing()
    {
        OpenTab(stones: 2);
        // The client still counts five stones and starts the roll, but the account holds four and
        // refuses it.
        Account.Change(player => player.TryPay(Currencies.RainbowStones, 1));
        BeginRoll();
        Driver.WaitFor("UIMonsterRecolorWindow/Keep");
        var texts = RecolorWindow.Object.GetAllInChildren<RichText>().Select(label => label.Text);
        Assert.Contains(LocalizationManager.GetLocalizedValue("UIMonsterRecolorWindow_failed"), texts);
        Driver.Tap("UIMonsterRecolorWindow/Keep");
        CloseEditor();

        Assert.Equal(5, User.RainbowStones);
        Assert.Equal(0, Monster.SelectedSkinData.selectedChromaOption);
        Assert.Empty(Monster.skinGeneratedChromas);
    }

    [Fact]
    public void AChoiceOfSkinOutlastsALevelUpAndAnEvolutionOnItsTab()
    {
        // The monster is not in the team, so its id is kept to open it from its cell in the pool.
        // It also finds the monster after the evolution, which changes the race but not the id.
        var id = "";
        Account.Change(player =>
        {
            id = player.GrantMonster(race: "1", level: 3, candy: 100);
            player.Grant("MonsterSkin_frost");
            player.Earn(Currencies.Gold, 1000);
        });
        Launch();
        Driver.OpenTeamPage();
        Driver.Tap(Driver.GetMiddle(CellOf(id).Object));
        Driver.OpenColorsTab();
        Driver.ChooseSkin("frost");

        Driver.LevelUpAndEvolve();
        CloseEditor();

        // The race has become "2" while the skin stays "frost", so the choice was carried over to
        // the evolved form.
        Assert.Equal(new("2", "frost"), User.FindMonster(id)!.SelectedSkinData);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// False while no view or drawing exists, so it can be polled during loading.
    /// </summary>
    private static bool IsPreviewed(string drawing) => Preview.MonsterView?.GetSceneObject()?.Name == drawing;

    /// <summary>On top of the 50 gems and 3 stones of a new account.</summary>
    private void OpenTab(int gems = 0, int stones = 0)
    {
        // Changed before the launch, so the client logs in with these balances.
        Account.Change(player =>
        {
            player.Earn(Currencies.Gems, gems);
            player.Earn(Currencies.RainbowStones, stones);
        });
        Launch();
        Driver.OpenTeamPage();
        Driver.EditMember(1);
        Driver.OpenColorsTab();
    }

    /// <summary>
    /// Rolls for the second option and leaves the recolor window open for the caller. It needs five
    /// stones on the client's side, so callers add at least two to the three of a new account.
    /// </summary>
    private void BeginRoll()
    {
        Driver.Tap("Option2/ReRoll");
        Driver.Tap("UIReRollConfirmationPopup/Confirm");
    }

    /// <summary>
    /// Returns once the team page is back, so that a caller can tap there at once.
    /// </summary>
    private void CloseEditor()
    {
        Driver.Tap("UIMonsterEditorPopup/Close");
        Driver.WaitFor("Member1");
    }
}
