using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Dismisses the window on its object at a tap beside the paper.</summary>
public sealed class UIPopupClose : UIComponent, IPointerClickHandler
{
    private UIWindowBase Window => Object.Get<UIWindowBase>()!;

    /// <inheritdoc cref="UIWindowBase.Close"/>
    public void Close() => Window.Close();

    public void OnPointerClick(PointerEvent data)
    {
        if (data.PressedObject == Object)
            Window.Dismiss();
    }
}
