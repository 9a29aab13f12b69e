using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The open popups of a scene, in the order in which they were opened. The back key closes the last one.</summary>
public sealed class PopupStack : Component
{
    /// <summary>The topmost popup is the last.</summary>
    private readonly List<SceneObject> _popups = [];

    public GameEvent OnPushed { get; } = new();

    public int Count
    {
        get
        {
            DropDestroyed();
            return _popups.Count;
        }
    }

    /// <summary>Valid only while the stack is not empty.</summary>
    public SceneObject Top
    {
        get
        {
            DropDestroyed();
            return _popups[^1];
        }
    }

    /// <summary>A popup that is on the stack already is added again.</summary>
    public void Push(SceneObject popup)
    {
        // A popup may open without a click, and covers what the tooltip is about.
        UITooltipSystem.Hide();
        _popups.Add(popup);
        OnPushed.Raise();
    }

    public void Remove(SceneObject popup)
    {
        if (Count == 0)
            return;
        if (Top == popup)
            _popups.RemoveAt(_popups.Count - 1);
        else
            Log.Error("Popup trying to exit the popup stack but is not the top most element");
    }

    /// <summary>Closes the topmost popup for the player, if it may close now.</summary>
    public void DismissTop()
    {
        var window = Top.Get<UIWindowBase>()!;
        if (window.IsOpen)
            window.Dismiss();
        else
            // It was closed while another lay over it, and leaves the stack by closing again.
            window.Close();
    }

    private void DropDestroyed() => _popups.RemoveAll(static popup => popup.IsDestroyed);
}
