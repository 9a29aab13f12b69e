using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Opens the chests that are bought in the shop, one after the other.</summary>
public sealed class BoughtChests(UIChestOpenWindow rewardWindow, Gains gains) : Component
{
    private static UserData User => GameManager.Instance.UserData;

    /// <summary>
    /// No slot shows a bought chest, so one whose game ended before its opening is opened now. A season's chest looks the same: call
    /// this once the inbox is done.
    /// </summary>
    public void OpenLeftovers()
    {
        var leftovers = User.Chests.FindAll(chest => ChestData.IsFromShop(chest.Type));
        var isRejoining = NetClient.IsActive;
        if (leftovers.Count > 0 && !isRejoining)
            OnPurchaseApplied(leftovers.ConvertAll(chest => chest.ItemInstanceId), instigator: null);
    }

    protected override void OnWake() => Scenes.Find<ShopController>()?.PurchaseAppliedEvent.Add(OnPurchaseApplied);

    private void OnPurchaseApplied(List<string> chestIds, SceneObject? instigator) => OpenAll(chestIds, instigator).Forget();

    private async Task OpenAll(List<string> chestIds, SceneObject? instigator)
    {
        foreach (var id in chestIds)
        {
            // Nobody would see its cards under the alert. The next menu opens the rest.
            if (GameManager.Instance.ClientManager.GetLastError() != GameStatusCode.OK)
                return;
            await Open(id, instigator);
        }
        gains.PlayPending();
    }

    private Task Open(string instanceId, SceneObject? instigator)
    {
        var chest = User.Chests.Find(chest => chest.ItemInstanceId == instanceId);
        if (chest == null || GameDataManager.Instance.GetChestDef(chest.Id) is not { } def)
        {
            Log.Error("[UIClientOffline] - the bought chest {0} is unknown", instanceId);
            return Task.CompletedTask;
        }
        // There it waits until the player starts its time or agrees to a price.
        var hasSlot = chest.Type is ChestData.ChestType.Battle or ChestData.ChestType.Daily;
        if (hasSlot)
            return Task.CompletedTask;
        var opened = new TaskCompletionSource();
        rewardWindow.Initialize(User, ContainerState.Unlocking, def, instanceId, instigator, _ => opened.TrySetResult(),
            invokeFinishEvent: false);
        return opened.Task;
    }
}
