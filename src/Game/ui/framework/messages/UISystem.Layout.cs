/*
 * Registers the templates of toasts, popup and tooltips, and builds the layers that hold them.
 * Register has to run before the first message, because Init and GetPopup fetch their templates by
 * these addresses. The layers are made by a scene itself or, if it has none, on first use.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UISystem
{
    private const string ToastAddress = "Prefabs/UI/Toast";
    private const string PopupAddress = "Prefabs/UI/Popup";
    /// <summary>
    /// Layers are looked up by these names; under another name a layer is not found and a second
    /// one is added.
    /// </summary>
    private const string ToastLayerName = "Toasts";
    private const string PopupLayerName = "[PopUps]";

    public static void Register()
    {
        Assets.RegisterTemplate(ToastAddress, Toast.Build);
        Assets.RegisterTemplate(PopupAddress, MessagePopup.Build);
        UITooltipSystem.Register();
    }

    /// <summary>The parent of a scene's popups.</summary>
    public static UIObject BuildPopupLayer(params SceneObject[] popups) => new(PopupLayerName, Place.Fill)
    {
        Components = [new Canvas { Order = CanvasOrder.Popups }],
        Children = popups,
    };

    /// <summary>The parent of a scene's toasts and tooltips.</summary>
    public static UIObject BuildToastLayer() => BuildToastLayer(Place.Fill);

    /// <param name="place">Toasts appear at its bottom.</param>
    public static UIObject BuildToastLayer(Place place) => new(ToastLayerName, place)
    {
        Components = [new Canvas { Order = CanvasOrder.Toasts, TakesHits = false }],
    };
}
