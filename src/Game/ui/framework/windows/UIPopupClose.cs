using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Closes its popup at a tap beside the paper. Switch it off while the popup must stay, during a request for instance.</summary>
public sealed class UIPopupClose : UIComponent, IPointerClickHandler
{
    public void Close()
    {
        if (Object.Get<UIWindowBase>() is { } window)
            window.Close();
        else if (Object.Get<Canvas>() is { } canvas)
            canvas.Enabled = false;
        else if (Object.Get<FXWindow>() is { } motion)
            motion.Deactivate();
        else
            Object.Active = false;
    }

    /// <summary>For the player's other ways out: the cross and the back key.</summary>
    public void CloseIfEnabled()
    {
        if (Enabled)
            Close();
    }

    public void OnPointerClick(PointerEvent data)
    {
        // The back key may have closed it while the button was held.
        var isClosed = Object.Get<UIWindowBase>() is { IsOpen: false };
        if (data.PressedObject == Object && !isClosed)
            Close();
    }
}
