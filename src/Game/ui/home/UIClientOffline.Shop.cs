/*
 * Leads the player to the shop tab, lights and clears the two badges on it, and opens bought
 * chests one by one. FollowShop does the wiring: after it, a purchase reported by the
 * ShopController runs OnPurchaseApplied, received shop data runs OnShopRetrieved, and opening the
 * shop screen clears both badges. Chests go through m_chestRewardWindow, which the battle slots
 * use as well, and the pending player data events are processed after the last one.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The ways into the shop, the badges on its tab, and the opening of the chests that were bought there.</summary>
public partial class UIClientOffline
{
    private UIShopScreen_new _shopScreen;
    private UIObject _offerNotification;
    private UIObject _standardNotification;

    public void GoToGoldShopScreen() => GoToShopResources();

    public void GoToGemsShopScreen() => GoToShopResources();

    public void GoToColorStonesShopScreen() => GoToShopResources();

    private void GoToShopResources()
    {
        m_mainMenuTabs.ChangeToTab(ShopTab);
        _shopScreen.GoToResourcesMainDivision();
    }

    private void FollowShop()
    {
        _shopScreen.OnShopScreenOpened.Add(OnShopScreenOpened);
        // The badges can still be cleared without a ShopController in the scene, but purchases and
        // shop data then go unheard.
        if (Scenes.Find<ShopController>() is not { } controller)
            return;
        controller.PurchaseAppliedEvent.Add((chestIds, instigator) => OnPurchaseApplied(chestIds, instigator).Forget());
        controller.ShopReceivedEvent.Add(OnShopRetrieved);
    }

    private void OnShopRetrieved(Shop? shop)
    {
        Log.Info("[UIClientOffline] - shop description received");
        if (shop == null)
            return;
        // An offer outranks the rest: with newOfferAdded and newItemAdded both true, only the
        // offer badge lights. This method only switches badges on; OnShopScreenOpened switches
        // them off.
        if (shop.newOfferAdded)
            _offerNotification.Active = true;
        else if (shop.newItemAdded || shop.newDailyRotation)
            _standardNotification.Active = true;
    }

    private void OnShopScreenOpened()
    {
        _offerNotification.Active = false;
        _standardNotification.Active = false;
    }

    /// <summary>
    /// No slot shows a bought chest, so one whose game ended before its opening is opened now. A season's chest looks the same: call
    /// this once the inbox is done.
    /// </summary>
    private void OpenLeftoverChests()
    {
        var leftovers = User.Chests.FindAll(chest => ChestData.IsFromShop(chest.Type));
        var isRejoining = NetClient.IsActive;
        if (leftovers.Count > 0 && !isRejoining)
            OnPurchaseApplied(leftovers.ConvertAll(chest => chest.ItemInstanceId), instigator: null).Forget();
    }

    private async Task OnPurchaseApplied(List<string> chestIds, SceneObject? instigator)
    {
        // Each chest is awaited, so the next one opens only after the window has reported the end
        // of the one before. An empty list goes straight to the pending events.
        foreach (var id in chestIds)
            await OpenBoughtChest(id, instigator);
        ProcessPendingPlayerDataEvents();
    }

    private Task OpenBoughtChest(string instanceId, SceneObject? instigator)
    {
        var chest = User.Chests.Find(chest => chest.ItemInstanceId == instanceId);
        if (chest == null || GameDataManager.Instance.GetChestDef(chest.Id) is not { } def)
        {
            Log.Error("[UIClientOffline] - the bought chest {0} is unknown", instanceId);
            // A completed task lets the loop in OnPurchaseApplied go on to the next chest.
            return Task.CompletedTask;
        }
        var opened = new TaskCompletionSource();
        // The window's callback completes the task that OnPurchaseApplied awaits. The finish event
        // is turned off because that method processes the pending events itself, once for the
        // whole list.
        m_chestRewardWindow.Initialize(User, ContainerState.Unlocking, def, instanceId, instigator, _ => opened.TrySetResult(), invokeFinishEvent: false);
        return opened.Task;
    }
}
