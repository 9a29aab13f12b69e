using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The home screen's chests and eggs in the whole game.</summary>
public abstract class RewardTest : ClientTest
{
    protected static UIClientOffline Home => Scenes.Find<UIClientOffline>()!;

    protected static ChestSlotFace Face(string slot) => Driver.Find("Chests/" + slot)!.Get<ChestSlotFace>()!;

    /// <summary>From now on calls to the back end go to a port where nobody listens.</summary>
    protected static void LoseScriptCalls() => GameConfig.PLAYFAB_SERVICE_ADDRESS = "http://127.0.0.1:1";

    protected void RunUntilSlot(string slot, ChestState state) => RunUntil(() => Face(slot).State == state);

    protected void TapSlot(string slot, ChestState state)
    {
        RunUntilSlot(slot, state);
        Driver.Tap("Chests/" + slot);
    }

    /// <summary>Two clicks in one frame, so that nothing can cover the button in between.</summary>
    protected void TapTwice(string path)
    {
        var button = Driver.WaitFor(path).Get<Button>()!;
        button.Click.Raise();
        button.Click.Raise();
    }

    protected void RunUntilToast(string key) => RunUntil(() => Scenes.FindAll<Toast>().Any(toast =>
        toast.Object.GetAllInChildren<RichText>(includeInactive: false).Any(
            label => label.Text == LocalizationManager.GetLocalizedValue(key))));

    protected void AssertBalancesAgree() =>
        Assert.Equal(
            (Account.GetCurrency("GC"), Account.GetCurrency("GS"), Account.GetCurrency("RS")),
            (User.Gold, User.Gems, User.RainbowStones));

    /// <summary>Takes an item from the account behind the game's back, so that the back end refuses it.</summary>
    protected void Withdraw(string instanceId) => Account.Change(record => record.Remove(record.FindItem(instanceId)!));
}
