using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The home screen. It knows which popups are open, and hears of touches that other elements have taken.</summary>
public sealed partial class UIClientOffline : UIComponent
{
    /// <summary>The topmost popup is the last.</summary>
    private readonly List<SceneObject> _popupStack = [];

    public GameEvent<PointerEvent> UIElementTouchedEvent { get; } = new();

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

    public void OnPointerClick(PointerEvent data) => UIElementTouchedEvent.Raise(data);

    public void OnPointerUp(PointerEvent data) => UIElementTouchedEvent.Raise(data);

    protected override void OnStep() => UITooltipSystem.Update();

    private void DropDestroyedPopups() => _popupStack.RemoveAll(static popup => popup.IsDestroyed);
}
