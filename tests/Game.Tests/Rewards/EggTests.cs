/*
 * Checks the egg slot and the hatching window, from the start of a countdown to the greeting of
 * the new monster. Most tests give the account eggs, call Launch and tap the slot, and some then
 * change the back end's record or hold its answer so that client and back end disagree. The window
 * tests call Show and SetData on it directly, without an egg in the account. WatchHatching plays a
 * hatching to its end and gives the greeting.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class EggTests : RewardTest
{
    [Fact]
    public void AnEggIsStartedAndHatchedEarlyAndTheNextOneFollows()
    {
        // Leaving out a single race makes the hatched monster predictable, so greeting and candy
        // can be compared exactly.
        Account.OwnAllRaces(except: "Monster_12");
        Account.Own("Egg_6");
        Account.Own("Egg_4");
        Launch();
        var finished = 0;
        Home.m_eggOpeningWindow.OnFinished.Add(() => finished++);
        TapSlot("Egg", ChestState.Unlockable);
        Assert.Single(Driver.FindAll("UIEggActionsPopup/EggPanel"));
        Driver.Tap("Unlock");
        // While the popup fades out, no price takes the button's place under the pointer.
        Assert.NotNull(Driver.Find("UIEggActionsPopup/Unlock"));
        RunUntil(() => User.EggUnlocking != null);

        TapSlot("Egg", ChestState.Waiting);
        // Two taps must pay the 36 gems once, which leaves 14 of 50.
        TapTwice("Accelerate");
        Driver.PressKey(Key.Escape);
        Assert.Equal(0, Home.GetPopupStackCount());
        Assert.Equal("Say hello to Quillurk!", Driver.WatchHatching());

        Assert.Equal((1, 50 - 36, 65), (finished, User.Gems, User.MonsterPool[^1].totalCandy));
        // The other egg is counting down although the test never tapped Unlock for it, so the game
        // starts the next egg by itself.
        Assert.Equal(ChestState.Waiting, Face("Egg").State);
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void APriceThatFallsOnTheWayToTheBackEndIsSettled()
    {
        var egg = Account.Own("Egg_5");
        Account.StartEgg(egg, minutesAgo: 11);
        Launch();
        // The back end now sees 23 more minutes gone than the client loaded, so the price it
        // reckons can be lower than the one the client shows.
        Account.StartEgg(egg, minutesAgo: 34);
        TapSlot("Egg", ChestState.Waiting);
        Driver.Tap("Accelerate");
        Driver.WatchHatching();

        AssertBalancesAgree();
    }

    [Fact]
    public void AnEggOfLessThanAMinuteTakesItsSeconds()
    {
        Account.Own("Egg_1");
        Launch();
        TapSlot("Egg", ChestState.Unlockable);
        // Read before the tap, this time gives a lower bound for the end. If the seconds of the
        // wait were dropped, the end would fall at about the tap itself and miss the bound.
        var before = Clock.UtcNow;
        Driver.Tap("Unlock");
        RunUntil(() => User.EggUnlocking != null);

        Assert.True(Scenes.Find<UIEggSlot>()!.m_unlockTime >= before.AddSeconds(5));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnUnlockThatFailsLeavesTheEggLocked(bool isAnswered)
    {
        var egg = Account.Own("Egg_4");
        var other = Account.Own("Egg_5");
        Account.OwnDailyChest(knockOuts: 0);
        Launch();
        // In one case the back end answers with a refusal because another egg was started after
        // the client had loaded. In the other the call is lost and no answer comes. Both must end
        // alike.
        if (isAnswered)
            Account.StartEgg(other, minutesAgo: 0);
        else
            LoseScriptCalls();
        TapSlot("Egg", ChestState.Unlockable);
        Driver.Tap("Unlock");

        RunUntilToast("UIEggSlot_failed");
        RunUntilSlot("Egg", ChestState.Unlockable);
        // The slot must still hold the egg that was tapped and not switch to the other one.
        Assert.Equal(egg, Scenes.Find<UIEggSlot>()!.m_EggData!.ItemInstanceId);
    }

    [Theory]
    [InlineData(OpenChestResultCode.NOW_UNLOCKING, ChestState.Waiting)]
    [InlineData(OpenChestResultCode.OTHER_CHEST_UNLOCKING, ChestState.Unlockable)]
    public void AnEggCountsDownWhateverChangesBeforeTheAnswer(OpenChestResultCode code, ChestState final)
    {
        Account.Own("Egg_4");
        Account.OwnDailyChest(knockOuts: 0);
        Launch();
        TapSlot("Egg", ChestState.Unlockable);
        var answer = HeldRequest.Hold(() => Driver.Tap("Unlock"));

        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(0.1);
        Assert.Equal(ChestState.Waiting, Face("Egg").State);

        // Success is true in both cases, so only the code decides whether the countdown stays or
        // is taken back.
        answer(true, Json.Write(new { success = true, resultCode = code }));
        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(0.1);
        Assert.Equal(final, Face("Egg").State);
    }

    /// <summary>The tables no longer have the first egg.</summary>
    [Fact]
    public void AnEggWithoutADefinitionHoldsUpNoOther()
    {
        var egg = Account.Own("Egg_4");
        Launch();
        // This egg comes first and exists only in the client. Its Id has no definition, so the
        // slot must pass over it and offer the real one.
        User.Eggs.Insert(0, new() { Id = "99", ItemInstanceId = "gone", StartUnlockingTimestamp = DateTime.MaxValue });
        MainMenuManager.Instance.OnUpdatePlayerData();

        TapSlot("Egg", ChestState.Unlockable);
        Driver.Tap("Unlock");
        RunUntil(() => User.EggUnlocking?.ItemUID == egg);
    }

    [Fact]
    public void ARefusedHatchingEndsAtOnceAndGivesTheGemsBack()
    {
        Account.StartEgg(Account.Own("Egg_4"), minutesAgo: 2);
        Launch();
        var finished = 0;
        Home.m_eggOpeningWindow.OnFinished.Add(() => finished++);
        // Only the record loses its gems, so the client starts a hatching that the back end
        // refuses. The window must close without raising its finished event, which later comes
        // once for the hatching that succeeds.
        Account.Change(record => record.TryPay(Currencies.Gems, 50));
        TapSlot("Egg", ChestState.Waiting);
        Driver.Tap("Accelerate");

        RunUntilToast("UIEggSlot_failed");
        Assert.Equal((false, 50, 0), (Home.IsShowingRewards, User.Gems, finished));

        Account.Change(record => record.Earn(Currencies.Gems, 50));
        TapSlot("Egg", ChestState.Waiting);
        Driver.Tap("Accelerate");
        Driver.WatchHatching();
        Assert.Equal((ChestState.Empty, 1), (Face("Egg").State, finished));
    }

    [Fact]
    public void TheWindowWaitsForALateAnswerAndShowsNoFormerMonsterMeanwhile()
    {
        Launch();
        var window = Home.m_eggOpeningWindow;
        window.Show();
        window.SetData("1");
        Driver.WatchHatching();

        window.Show();
        // The wait is longer than the window's lifeTime, so it would have ended by now if it did
        // not wait for its monster.
        Driver.Wait(window.lifeTime + 1);
        Assert.NotNull(Driver.Find("UIEggOpeningWindow/Egg"));
        Assert.Null(Driver.Find("Greeting"));
        window.SetData("4");
        Assert.Equal("Say hello to Pennolo!", Driver.WatchHatching());
    }

    [Fact]
    public void AMonsterThatCannotBeShownHatchesAllTheSame()
    {
        Launch();
        var window = Home.m_eggOpeningWindow;
        window.Show();
        // No skin can be shown for this race, and the task is not awaited. The hatching must still
        // reach its end.
        window.SetupMonsterView(new() { SelectedSkinData = new("999", "base") }).Forget();
        Driver.WatchHatching();
    }

    [Fact]
    public void AMonsterHatchesInItsOwnColorsWhateverItsOlderSiblingWears()
    {
        Account.Own("Monster_1");
        Launch();
        var siblings = User.MonsterPool.FindAll(monster => monster.monsterRaceID == "1");
        // Both monsters have race 1, and only the older one gets another skin. A lookup by race
        // alone would find it first and show the wrong colors.
        siblings[0].SelectedSkinData = new("1", "frost");
        Home.m_eggOpeningWindow.Show();
        Home.m_eggOpeningWindow.SetData("1");
        Driver.WaitUntil(() => Driver.Find("Greeting") != null, "the hatched monster");

        var view = Scenes.FindAll<MonsterViewRenderController>().Select(preview => preview.MonsterView).OfType<MonsterView2D>().Single();
        var own = siblings[1].SelectedSkinData;
        Assert.Equal(MonsterColors.Of(GameDataUtils.FindSkin(own)!, own).Color1, view.Material.GetColor("_color1"));
    }
}
