using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Popups and windows. Of two that are open, the later sibling lies on top.</summary>
public static partial class Widgets
{
    /// <summary>A closed window on paper, named after its class. The cross, a tap beside it and the back key close it.</summary>
    /// <param name="title"><see cref="Caption.None"/> for a popup without one, or with a title of its own among the children.</param>
    /// <param name="children">Placed from the paper's upper left.</param>
    public static UIObject Popup(UIWindowBase window, Caption title, float width, float height, SceneObject[] children, bool hasCross = true)
    {
        var close = new UIPopupClose();
        var paper = Paper(title, width, height, children, hasCross ? close : null);
        return Window(window, paper).With(new UIPopupStackElement(), close);
    }

    /// <summary>A popup without a window, shown by activating its object and closed by its <see cref="UIPopupClose"/>. It starts inactive.</summary>
    public static UIObject Popup(Caption title, float width, float height, SceneObject[] children, bool hasCross = true)
    {
        var close = new UIPopupClose();
        return Popup(Paper(title, width, height, children, hasCross ? close : null), close);
    }

    /// <summary>The same with any body in place of the paper.</summary>
    public static UIObject Popup(UIObject body, UIPopupClose close) =>
        PopupRoot(Shade(), body).With(PopupMotion(), new UIPopupStackElement(), close).Inactive();

    /// <summary>How every popup comes and goes.</summary>
    public static FXWindow PopupMotion(UIWindowBase? window = null) =>
        new() { window = window, onEnableAnimation = Motions.PopupOpen, onDisableAnimation = Motions.PopupClose };

    /// <summary>A closed window with any body over the shade. Only its own code closes it.</summary>
    public static UIObject Window(UIWindowBase window, UIObject body, int order = CanvasOrder.Popups) => WindowOver(Shade(), window, body, order);

    /// <summary>A closed window that covers the whole menu with a ground of its own. The back key closes it.</summary>
    public static UIObject Screen(UIWindowBase window, SceneObject[] children)
    {
        var body = new UIObject("Body", Place.Fill) { Components = [new HitArea()], Children = children };
        return WindowOver(Ground(), window, body, CanvasOrder.Popups).With(new UIPopupStackElement(), new UIPopupClose());
    }

    private static UIObject WindowOver(UIObject backdrop, UIWindowBase window, UIObject body, int order)
    {
        var canvas = new Canvas { Order = order, Enabled = false };
        return PopupRoot(backdrop, body).With(canvas, window, PopupMotion(window)).Named(window.GetType().Name);
    }

    private static UIObject PopupRoot(UIObject backdrop, UIObject body) => new("Popup", Place.Fill)
    {
        Components = [new HitArea(), new GroupFader()],
        Children = [backdrop, body.Named(Motions.PopupBody)],
    };

    /// <summary>Darkens all that lies behind a popup. It takes no hits, so that the popup hears a tap beside its paper.</summary>
    private static UIObject Shade() => new("Shade", Place.Fill)
    {
        Components = [new Image { Color = Theme.NightInk.WithAlpha(0.7f), TakesHits = false }],
    };

    private static UIObject Paper(Caption title, float width, float height, SceneObject[] children, UIPopupClose? close)
    {
        SceneObject[] heading = title == Caption.None ? [] : [Title(title).Named("Title")];
        SceneObject[] cross = close == null ? [] : [CloseButton(close.CloseIfEnabled)];
        return Panel(Place.Centre(width, height), [.. heading, .. children, .. cross]);
    }
}
