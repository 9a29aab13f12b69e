using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Opens the popups, and knows which are open.</summary>
public partial class UIClientOffline
{
    /// <summary>Such windows are not on the popup stack, and must be watched to their end.</summary>
    public bool IsShowingRewards => m_chestRewardWindow.Object.Active || m_eggOpeningWindow.Object.Active;

    internal PopupStack PopupStack { get; } = new();

    public static void ShowReportPopup() => GameEvents.TryShowingUserReportPopup.Raise();

    public void ShowNewsPopup() => _newsPopup.Open();

    public void ShowLeaderboardPopup() => _leaderboardPopUp.Open();

    public void ShowContactPopup() => _contactPopUp.Open();

    public void ShowSingleNewPopup(TitleNewsItem item)
    {
        _singleNewPopup.m_newTitleText.Text = item.Title;
        _singleNewPopup.m_newBodyText.Text = item.Body;
        _singleNewPopup.Open();
    }

    /// <inheritdoc cref="MonsterFive.PopupStack.Push"/>
    public void PushPopUpToStack(SceneObject newPopup) => PopupStack.Push(newPopup);

    /// <inheritdoc cref="MonsterFive.PopupStack.Remove"/>
    public void RemovePopUpFromStack(SceneObject popup) => PopupStack.Remove(popup);

    public int GetPopupStackCount() => PopupStack.Count;

    /// <inheritdoc cref="MonsterFive.PopupStack.Top"/>
    public SceneObject GetTopMostPopup() => PopupStack.Top;
}
