using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What other screens and the home screen's own buttons ask for. Most of it is done by the parts.</summary>
public partial class UIClientOffline
{
    /// <summary>These windows are not on the popup stack, and close by themselves.</summary>
    public bool IsShowingRewards => m_chestRewardWindow.IsOpen || m_eggOpeningWindow.Object.Active;

    public static void ShowReportPopup() => GameEvents.TryShowingUserReportPopup.Raise();

    /// <inheritdoc cref="GainFlight.PlayCurrency"/>
    public static void PlayAddCurrencyFX(int prevAmount, int amount, ParticleSystem particles, CounterFace uiCounter, Vector3 origin,
        Vector3 target, string audioClipName) =>
        GainFlight.PlayCurrency(prevAmount, amount, particles, uiCounter, origin, target, audioClipName);

    /// <inheritdoc cref="GainFlight.PlayKnockOuts"/>
    public static void PlayAddKOsFX(int prevAmount, int amount, ParticleSystem particles, UIDailyChestPanel uiCounter, Vector3 origin,
        Vector3 target) =>
        GainFlight.PlayKnockOuts(prevAmount, amount, particles, uiCounter, origin, target);

    /// <summary>Does nothing: the name is changed on the name screen.</summary>
    public static void UpdateName(InputField nameField) { }

    public void ProcessPendingPlayerDataEvents() => _gains.PlayPending();

    public void ShowNewsPopup() => _newsPopup.Open();

    public void ShowLeaderboardPopup() => _leaderboardPopUp.Open();

    public void ShowContactPopup() => _contactPopUp.Open();

    public void ShowSingleNewPopup(TitleNewsItem item)
    {
        _singleNewPopup.m_newTitleText.Text = item.Title;
        _singleNewPopup.m_newBodyText.Text = item.Body;
        _singleNewPopup.Open();
    }

    public void GoToGoldShopScreen() => GoToShopResources();

    public void GoToGemsShopScreen() => GoToShopResources();

    public void GoToColorStonesShopScreen() => GoToShopResources();

    /// <inheritdoc cref="MonsterFive.PopupStack.Push"/>
    public void PushPopUpToStack(SceneObject newPopup) => PopupStack.Push(newPopup);

    /// <inheritdoc cref="MonsterFive.PopupStack.Remove"/>
    public void RemovePopUpFromStack(SceneObject popup) => PopupStack.Remove(popup);

    public int GetPopupStackCount() => PopupStack.Count;

    /// <inheritdoc cref="MonsterFive.PopupStack.Top"/>
    public SceneObject GetTopMostPopup() => PopupStack.Top;

    public void OnTeamsConfigRetrieved() => _monsterDataManager.OnAllPlayerDataRetrieved();

    public void OnMonsterEdited() => OnMonsterEditedEvent.Raise();

    public void OnPointerClick(PointerEvent data) => UIElementTouchedEvent.Raise(data);

    public void OnPointerUp(PointerEvent data) => UIElementTouchedEvent.Raise(data);

    private void GoToShopResources()
    {
        // Another change to the shop would make it the page before itself.
        if (m_mainMenuTabs.currentTab != ShopTab)
            m_mainMenuTabs.ChangeToTab(ShopTab);
        _shopScreen.GoToResourcesMainDivision();
    }
}
