/*
 * Opens eggs through a back end script and mirrors the answer in the player's local eggs and
 * monster pool. OpenEgg branches on the result code: an opened egg goes to Hatch, which removes
 * it, starts the next one and adds the monster, while one that begins unlocking goes to
 * StartHatching. AddEgg queues an egg received as an item. A start time of DateTime.MaxValue marks
 * an egg that is still waiting.
 */
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Starts and hatches eggs.</summary>
public partial class MainMenuManager
{
    /// <summary>A hatched monster has joined the pool.</summary>
    public GameEvent OnEggOpenedEvent { get; } = new();

    /// <summary>
    /// Calls back once: with the result if the back end agreed, else with false. A monster that can't be shown yet is left out of it.
    /// </summary>
    public void OpenEgg(UseContainerRequest request, Action<bool, OpenEggResult?>? callback) =>
        RunScript(UseContainerScript, request, (success, reply) =>
        {
            // A missing or unreadable reply reads as null and fails this pattern just as a refusal
            // does.
            if (ReadReply<OpenEggResult>(reply) is not { success: true } result)
            {
                Log.Error(success && reply == null ? "Error opening egg: it didn't gave any monster" : "Error opening egg");
                if (success)
                    AlertAndRestartInTutorial();
                callback?.Invoke(false, null);
                return;
            }
            Log.Info("Opened egg: " + Json.Write(result));
            switch (result.resultCode)
            {
                case OpenChestResultCode.OPENED:
                    SettlePrice(request, result.GemsPaid);
                    // Hatch calls back itself, so this case returns before the shared callback
                    // below.
                    Hatch(request.ItemInstanceId, result, callback);
                    return;
                case OpenChestResultCode.STILL_LOCKED:
                    Log.Error(result.message ?? "");
                    break;
                case OpenChestResultCode.OTHER_CHEST_UNLOCKING:
                    Log.Error("There's already another chest already being unlocked");
                    break;
                case OpenChestResultCode.NOW_UNLOCKING:
                    StartHatching(request.ItemInstanceId);
                    break;
            }
            // True does not mean opened: an egg that is still locked ends here too, so callers
            // must check resultCode.
            callback?.Invoke(true, result);
        });

    private static EggData? FindEgg(string instanceId) => User.Eggs.Find(egg => egg.ItemInstanceId == instanceId);

    /// <summary>Its time starts at once if no other egg's runs.</summary>
    private static void AddEgg(ItemInstanceData item)
    {
        if (Data.GetEggDef(item.ItemId) is not { } def)
        {
            Log.Error("Error parsing egg data from chest reward");
            return;
        }
        // With no egg unlocking, the new one starts now; otherwise it waits until StartHatching or
        // StartNextEgg sets its time.
        var isFirst = User.EggUnlocking == null || User.Eggs.Count == 0;
        User.Eggs.Add(new()
        {
            Id = def.id.ToString(CultureInfo.InvariantCulture),
            Name = def.Name,
            ItemInstanceId = item.ItemInstanceId,
            ObtainedTimestamp = Clock.ToUtc(item.PurchaseDate ?? Clock.UtcNow),
            StartUnlockingTimestamp = isFirst ? Clock.UtcNow : DateTime.MaxValue,
        });
        User.SetEggUnlocking();
    }

    private static void StartHatching(string instanceId)
    {
        Log.Info("Started unlocking this egg");
        var egg = FindEgg(instanceId);
        egg?.StartUnlockingTimestamp = Clock.UtcNow;
        if (Data.GetEggDef(egg?.Id) is { } def)
            GameManager.Instance.AddEggNotification(Clock.UtcNow.AddSeconds(def.unlockTimeInSeconds));
        else
            Log.Error("eggDef not found for egg with ItemInstanceId: " + instanceId);
        User.SetEggUnlocking();
    }

    /// <summary>
    /// Mirrors the back end's choice of the next egg. An egg whose time already runs keeps it, so
    /// its wait does not begin anew.
    /// </summary>
    private static void StartNextEgg(string instanceId)
    {
        if (FindEgg(instanceId) is not { } egg)
            Log.Error("[OpenEgg] - cloudscript has set " + instanceId + " to open, but its not in our inventory");
        else if (egg.StartUnlockingTimestamp == DateTime.MaxValue)
            egg.StartUnlockingTimestamp = Clock.UtcNow;
    }

    private void Hatch(string instanceId, OpenEggResult result, Action<bool, OpenEggResult?>? callback)
    {
        User.Eggs.RemoveAll(egg => egg.ItemInstanceId == instanceId);
        if (!string.IsNullOrEmpty(result.nextEgg))
            StartNextEgg(result.nextEgg);
        if (User.Eggs.Count > 0)
        {
            User.Eggs = [.. User.Eggs.OrderBy(egg => egg.ObtainedTimestamp)];
            User.SetEggUnlocking();
        }
        // The egg is already removed and its price settled, so a monster that can't be parsed
        // still counts as success: the callback gets a null Monster, then the game restarts.
        if (result.Monster?.ItemId == null || UserData.ParseMonsterItem(result.Monster, Data.MonsterDefs) is not { } monster)
        {
            result.Monster = null;
            callback?.Invoke(true, result);
            RestartForNewContent();
            return;
        }
        monster.totalCandy = result.Candy;
        User.MonsterPool.Add(monster);
        // The monster must be in the pool by now, since this completes the teams from it;
        // SaveUserTeams then compares the completed teams.
        OnUpdatePlayerData();
        SaveUserTeams();
        callback?.Invoke(true, result);
        OnEggOpenedEvent.Raise();
    }
}
