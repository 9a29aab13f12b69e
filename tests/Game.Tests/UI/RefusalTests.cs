/*
 * Checks that a tap on an element the player cannot use raises exactly one toast with the expected
 * reason. The test empties the purse first, then GoTo turns the words of the case into a call of
 * one helper. That helper launches the game, walks to the right screen and returns the element to
 * tap. Account has to be prepared before the launch, so the order of purse, helper and tap
 * matters.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>What a player without any money is told by greyed-out elements.</summary>
public sealed class RefusalTests : EditorTest
{
    [Theory]
    [InlineData("a chest for gold", "Refusals_gold")]
    [InlineData("an offer for gems", "Refusals_gems")]
    [InlineData("opening a chest early", "Refusals_gems")]
    [InlineData("hatching an egg early", "Refusals_gems")]
    [InlineData("a skin", "Refusals_gems")]
    [InlineData("new colours", "NotEnoughRBStones")]
    [InlineData("a skill", "Refusals_gold")]
    [InlineData("an attribute", "Refusals_points")]
    [InlineData("a monster not yet owned", "Refusals_notOwned")]
    public void ATapSaysWhyNothingHappens(string wanted, string reasonKey)
    {
        Account.Change(player =>
        {
            // ToList takes a snapshot, so paying inside the loop cannot disturb the enumeration.
            // Paying the full amount of a currency leaves nothing of it.
            foreach (var (currency, amount) in player.GetCurrencies().ToList())
                player.TryPay(currency, amount);
        });
        var target = GoTo(wanted);
        // Some targets lie in popups, which swallow presses for a moment after they open. In
        // WindowTests 0.3 seconds is still too early.
        Driver.Wait(0.4);

        Driver.Tap(Driver.GetMiddle(target));

        // Single fails for no toast as well as for two, so one tap must give one answer.
        Assert.Equal(LocalizationManager.GetLocalizedValue(reasonKey), Assert.Single(Scenes.FindAll<ToastFace>()).Text);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The last arm takes whatever has no arm of its own, so a new or misspelt case ends at the
    /// locked monster instead of failing here.
    /// </summary>
    private UIObject GoTo(string wanted) => wanted switch
    {
        "a chest for gold" => GoToPurchase("shop_chests/Chest_40/Price"),
        "an offer for gems" => GoToPurchase("offer_start_name/Bundle_22"),
        "opening a chest early" => GoToAcceleration("Chest1"),
        "hatching an egg early" => GoToAcceleration("Egg"),
        "a skin" => GoToSkin(),
        "new colours" => GoToColours(),
        "a skill" => GoToSkill(),
        "an attribute" => GoToAttribute(),
        _ => GoToLockedMonster(),
    };

    private UIObject GoToPurchase(string card)
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.Tap(card);
        return Driver.WaitFor("UIShopConfirmationPopup/Buy");
    }

    private UIObject GoToAcceleration(string slot)
    {
        // Both slots are filled before the launch, with the chest and the egg already under way,
        // so one helper serves either case.
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 2);
        Account.StartEgg(Account.Own("Egg_5"), minutesAgo: 11);
        Launch();
        // While the slot cannot be found the comparison with null is false, so the loop simply
        // runs on until the slot exists and waits.
        RunUntil(() => Driver.Find("Chests/" + slot)?.Get<ChestSlotFace>()!.State == ChestState.Waiting);
        Driver.Tap("Chests/" + slot);
        return Driver.WaitFor("Accelerate");
    }

    private UIObject GoToSkin()
    {
        LaunchAndEdit(level: 1);
        Driver.OpenColorsTab();
        Driver.ChooseSkin("frost");
        return Driver.WaitFor("BuySkin");
    }

    private UIObject GoToColours()
    {
        LaunchAndEdit(level: 1);
        Driver.OpenColorsTab();
        Driver.Tap("Option2/ReRoll");
        return Driver.WaitFor("UIReRollConfirmationPopup/Confirm");
    }

    private UIObject GoToAttribute()
    {
        LaunchAndEdit(level: 1);
        OpenTab("AttributesTab");
        var raise = Driver.WaitFor($"Grid/{(int)MonsterDef.Attribute.Water}/Raise");
        // The button can still be live on arrival, so it is pressed until it turns grey by itself.
        // The loop ends only when Interactable becomes false.
        while (raise.Get<Button>()!.Interactable)
            Driver.Tap(Driver.GetMiddle(raise));
        return raise;
    }

    private UIObject GoToSkill()
    {
        // The refusal expected here is about gold, so the launch is told to give none.
        LaunchAndEdit(level: 3, gold: 0);
        OpenTab("SkillsTab");
        Driver.Tap($"SkillsPage/Skill{ShoulderKnock}");
        return Driver.WaitFor("Learn");
    }

    private UIObject GoToLockedMonster()
    {
        Launch();
        Driver.OpenTeamPage();
        // A cell that is locked but inactive could not be tapped. First throws if no visible cell
        // is locked.
        return TeamPage.Pool.MonsterPoolElementPanels.First(cell => cell.Object.ActiveInHierarchy && cell.isLocked).Object;
    }
}
