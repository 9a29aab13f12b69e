/*
 * Sends a chest request to the back end and mirrors the answer in the local player data. OpenChest
 * finds the owned chest, runs the script, reads the reply and hands it to
 * OpenChestResponseHandler, which either grants the contents or starts the unlock timer. The back
 * end decides which of the two happens, so local state changes only after its answer. The contents
 * go through PushRewardDataEvents, shared with the other parts of this class, and
 * OnUpdatePlayerData follows each batch of changes.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Unlocks and opens chests.</summary>
public partial class MainMenuManager
{
    private const string UseContainerScript = "UseContainer";

    /// <summary>The request for a daily chest is about to leave.</summary>
    public GameEvent OnDailyChestStartOpeningEvent { get; } = new();

    /// <summary>
    /// Raised with true once the knock-out count is settled. A refused or unanswered opening does
    /// not raise it; the callback of OpenChest reports those.
    /// </summary>
    public GameEvent<bool> OnDailyChestOpenedEvent { get; } = new();

    /// <summary>Calls back once. True means that the back end has answered; the result says whether it agreed.</summary>
    public void OpenChest(UseContainerRequest request, Action<bool, OpenChestResult?>? callback, SceneObject? originator = null)
    {
        if (User.Chests.Find(owned => owned.ItemInstanceId == request.ItemInstanceId) is not { } chest)
        {
            Log.Error("[MainMenuManager - OpenChest] - chest " + request.ItemInstanceId + " not found in local inventory");
            callback?.Invoke(false, null);
            return;
        }
        if (chest.Type == ChestData.ChestType.Daily)
            OnDailyChestStartOpeningEvent.Raise();
        Log.Info("Executing cloudscript UseContainer with request " + Json.Write(request));
        RunScript(UseContainerScript, request, (success, reply) =>
        {
            var result = ReadChestResult(success, reply);
            // Settled before the contents are added, so the balance recorded with a gem reward
            // already includes the difference. With 30 gems prepaid and 24 charged, 6 come back; a
            // reply without a charge gives back nothing.
            if (result is { success: true, resultCode: OpenChestResultCode.OPENED })
                SettlePrice(request, result.GemsPaid);
            if (result != null)
                OpenChestResponseHandler(chest, result, originator);
            // Runs after the local data has changed, so the caller can read the new state. A
            // refusal also arrives as true, with the reason in the result.
            callback?.Invoke(result != null, result);
        });
    }

    /// <summary>Adds what a chest or an advert has given to the local data.</summary>
    public void ProcessChestContents(OpenChestResult contents, SceneObject? originator)
    {
        PushRewardDataEvents(PlayerDataChangedEvent.DataType.GEMS, contents.Gems, originator);
        PushRewardDataEvents(PlayerDataChangedEvent.DataType.GOLD, contents.Gold, originator);
        PushRewardDataEvents(PlayerDataChangedEvent.DataType.RAINBOW_STONES, contents.RainbowStones, originator);
        if (contents.Egg != null)
            AddEgg(contents.Egg);
        // A missing candy list counts as empty, and candy for a monster that the player does not
        // have is skipped.
        foreach (var (monsterUID, amount) in contents.Candy ?? [])
            User.FindMonster(monsterUID)?.totalCandy += amount;
        OnUpdatePlayerData();
    }

    /// <summary>The price falls with time, and may have done so while the request was on its way.</summary>
    private static void SettlePrice(UseContainerRequest request, int? gemsPaid) =>
        Purse.Add(Currencies.Gems, (request.PrepaidGems - gemsPaid) ?? 0);

    private static OpenChestResult? ReadChestResult(bool success, object? reply)
    {
        // A reply that cannot be parsed becomes null just like a network error, but without the
        // log entry below.
        if (success && reply != null)
            return OpenChestResult.TryParse(reply, out var result) ? result : null;
        Log.Error(
            "[MainMenuManager - OpenChest] - Error opening chest - " + (success ? "returned result object is null" : "Network error"));
        return null;
    }

    private void OpenChestResponseHandler(ChestData chest, OpenChestResult result, SceneObject? originator)
    {
        if (!result.success)
        {
            Log.Error("[MainMenuManager - OpenChestResponseHandler] - Error opening chest - Network error");
            return;
        }
        switch (result.resultCode)
        {
            case OpenChestResultCode.OPENED:
                Log.Info("[MainMenumanager - OpenChestOnline] - OPENED - Opened chest: " + Json.Write(result));
                // Must come before FinishDailyChest, which counts the daily chests that are left
                // without this one.
                User.Chests.RemoveAll(owned => owned.ItemInstanceId == chest.ItemInstanceId);
                GameManager.Instance.CancelChestNotification(chest.ItemInstanceId);
                ProcessChestContents(result, originator);
                if (chest.Type == ChestData.ChestType.Daily)
                    FinishDailyChest(chest);
                break;
            case OpenChestResultCode.STILL_LOCKED:
                Log.Error("[MainMenumanager - OpenChestOnline] - STILL_LOCKED - Message: " + result.message);
                break;
            case OpenChestResultCode.OTHER_CHEST_UNLOCKING:
                Log.Error(
                    "[MainMenumanager - OpenChestOnline] - OTHER_CHEST_UNLOCKING - There's already another chest already being unlocked");
                break;
            case OpenChestResultCode.NOW_UNLOCKING:
                Log.Info("[MainMenumanager - OpenChestOnline] - NOW_UNLOCKING - Started unlocking this chest");
                StartUnlocking(chest);
                break;
        }
    }

    private void StartUnlocking(ChestData chest)
    {
        User.ChestUnlocking = chest.ItemInstanceId;
        chest.StartUnlockingTimestamp = Clock.UtcNow;
        // It has one already if its time was over by this clock.
        GameManager.Instance.CancelChestNotification(chest.ItemInstanceId);
        // Reads the start time set above, so that must come first. Without a definition the chest
        // still unlocks, but no notification is planned.
        if (Data.GetChestDef(chest.Id) is { } def)
            GameManager.Instance.AddChestNotification(chest.ItemInstanceId, def.GetUnlockTime(chest.StartUnlockingTimestamp));
        OnUpdatePlayerData();
    }

    /// <summary>
    /// Surplus knock-outs carry over only while two more daily chests wait. The local back end never lets that many pile up.
    /// </summary>
    private void FinishDailyChest(ChestData chest)
    {
        // With 14 knock-outs and a chest that needs 10, 4 are kept if exactly two daily chests
        // remain; with any other number the count restarts at 0.
        if (User.Chests.Count(owned => owned.Type == ChestData.ChestType.Daily) == 2)
        {
            User.DailyKillsCount -= chest.monstersToDefeat;
            User.KoChestTimerOrigin = Clock.UtcNow;
        }
        else
        {
            User.DailyKillsCount = 0;
        }
        // ProcessChestContents has already called this, but before the knock-out count changed.
        OnUpdatePlayerData();
        OnDailyChestOpenedEvent.Raise(true);
    }
}
