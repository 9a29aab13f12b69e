using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Which popups are open, for the back key.</summary>
public partial class UIClientOffline
{
    /// <summary>The topmost popup is the last.</summary>
    private readonly List<SceneObject> _popupStack = [];

    /// <summary>Such windows are not on the popup stack, and must be watched to their end.</summary>
    public bool IsShowingRewards => m_chestRewardWindow.Object.Active || m_eggOpeningWindow.Object.Active;

    /// <summary>Also a popup that is on the stack already.</summary>
    public void PushPopUpToStack(SceneObject newPopup) => _popupStack.Add(newPopup);

    public void RemovePopUpFromStack(SceneObject popup)
    {
        if (GetPopupStackCount() == 0)
            return;
        if (_popupStack[^1] == popup)
            _popupStack.RemoveAt(_popupStack.Count - 1);
        else
            Log.Error("Popup trying to exit the popup stack but is not the top most element");
    }

    public int GetPopupStackCount()
    {
        DropDestroyedPopups();
        return _popupStack.Count;
    }

    /// <summary>Only while the stack is not empty.</summary>
    public SceneObject GetTopMostPopup()
    {
        DropDestroyedPopups();
        return _popupStack[^1];
    }

    private void DropDestroyedPopups() => _popupStack.RemoveAll(static popup => popup.IsDestroyed);
}
