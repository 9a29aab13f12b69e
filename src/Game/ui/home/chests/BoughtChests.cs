using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Opens the chests that are bought in the shop, one after the other.</summary>
public sealed class BoughtChests(UIClientOffline home) : Component
{
    private static UserData User => GameManager.Instance.UserData;

    /// <summary>
    /// No slot shows them, so those whose game ended before their opening are opened now. A season's chest looks the same: call this
    /// once the inbox is done.
    /// </summary>
    public void OpenLeftovers()
    {
        var leftovers = User.Chests.FindAll(chest => !HasSlot(chest));
        var isRejoining = NetClient.IsActive;
        if (leftovers.Count > 0 && !isRejoining)
            OnPurchaseApplied(leftovers.ConvertAll(chest => chest.ItemInstanceId), instigator: null);
    }

    protected override void OnWake() => Listen(Scenes.Find<ShopController>()?.PurchaseAppliedEvent, OnPurchaseApplied);

    /// <summary>There it waits until the player starts its time or agrees to a price. Any other opens at once.</summary>
    private static bool HasSlot(ChestData chest) => chest.Type is ChestData.ChestType.Battle or ChestData.ChestType.Daily;

    private void OnPurchaseApplied(List<string> chestIds, SceneObject? instigator) => OpenAll(chestIds, instigator).Forget();

    private async Task OpenAll(List<string> chestIds, SceneObject? instigator)
    {
        foreach (var id in chestIds)
        {
            // The answer to a purchase can come late, while another chest or an egg is being opened.
            if (home.IsShowingRewards)
                await Wait.Until(() => IsDestroyed || !home.IsShowingRewards);
            // Nobody would see its cards under the alert. The next menu opens the rest.
            if (IsDestroyed || GameManager.Instance.ClientManager.GetLastError() != GameStatusCode.OK)
                return;
            await Open(id, instigator);
        }
        home.ProcessPendingPlayerDataEvents();
    }

    private Task Open(string instanceId, SceneObject? instigator)
    {
        var chest = User.Chests.Find(chest => chest.ItemInstanceId == instanceId);
        if (chest == null || GameDataManager.Instance.GetChestDef(chest.Id) is not { } def)
        {
            Log.Error("[UIClientOffline] - the bought chest {0} is unknown", instanceId);
            return Task.CompletedTask;
        }
        if (HasSlot(chest))
            return Task.CompletedTask;
        var opened = new TaskCompletionSource();
        home.m_chestRewardWindow.Initialize(User, ContainerState.Unlocking, def, instanceId, instigator, _ => opened.TrySetResult(),
            invokeFinishEvent: false);
        return opened.Task;
    }
}
