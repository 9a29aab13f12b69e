using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Toasts and the message popup, for any screen. Texts may hold tags: pass what players or servers wrote through
/// <see cref="RichText.Literal"/>.
/// </summary>
public static partial class UISystem
{
    private const int PooledToasts = 2;

    private static SimplePool _toastPool;
    private static SceneObject? _toastLayer;
    private static MessagePopup? _popupInstance;

    public enum TextAlignment
    {
        Left = 0,
        Center = 1,
        Right = 2,
    }

    internal static bool ShowsToast => !_toastLayer.IsNullOrDestroyed() && _toastPool.pool.Exists(toast => toast.Active);

    /// <summary>Creates the pool of toasts. They go with their scene, so this runs again at the first toast of the next one.</summary>
    public static void Init()
    {
        _toastLayer = GetToastLayer();
        _toastPool = new SimplePool(Assets.Get<Template>(ToastAddress)!, PooledToasts, grow: true, _toastLayer, keepPosition: true);
    }

    /// <summary>Does nothing if a toast shows this text already.</summary>
    public static void ShowToast(string text) => ShowToast(text, former: null);

    /// <param name="former">The text of a toast that goes, if it still shows.</param>
    internal static void ShowToast(string text, string? former)
    {
        if (_toastLayer.IsNullOrDestroyed())
            Init();
        if (FindToast(text) != null)
            return;
        if (former != null)
            FindToast(former)?.Active = false;
        foreach (var toast in _toastPool.pool)
            toast.Get<Toast>()!.MakeRoom();
        _toastPool.Get()!.Get<Toast>()!.Show(text);
    }

    /// <summary>A message with one button.</summary>
    public static void ShowPopup(string title, string message, TextAlignment alignment = TextAlignment.Center) =>
        GetPopup().Show(title, message, null, alignment);

    /// <summary>A question, in place of whatever the popup showed. Closing it without an answer calls nothing.</summary>
    public static void ShowPopup(string title, string message, Action<bool> onDone, TextAlignment alignment = TextAlignment.Center) =>
        GetPopup().Show(title, message, onDone, alignment);

    /// <summary>The parent of toasts and tooltips; a scene without one gets it now.</summary>
    internal static SceneObject GetToastLayer() => Scenes.FindByName(ToastLayerName) ?? Scenes.Add(BuildToastLayer());

    private static SceneObject? FindToast(string text) => _toastPool.pool.Find(toast => toast.Get<Toast>()!.Shows(text));

    private static MessagePopup GetPopup()
    {
        if (_popupInstance.IsNullOrDestroyed())
        {
            var layer = Scenes.FindByName(PopupLayerName) ?? Scenes.Add(BuildPopupLayer());
            _popupInstance = Assets.Get<Template>(PopupAddress)!.Instantiate(layer).Get<MessagePopup>()!;
        }
        return _popupInstance;
    }
}
