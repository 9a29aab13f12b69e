using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Popups and windows. Of two that are open, the later sibling is on top.</summary>
public static partial class Widgets
{
    /// <summary>A closed window on paper, named after its class. The cross, a tap beside it and the back key close it.</summary>
    /// <param name="title"><see cref="Caption.None"/> for a popup without one, or with a title of its own among the children.</param>
    /// <param name="children">Placed from the paper's upper left.</param>
    public static UIObject Popup(UIWindowBase window, Caption title, float width, float height, SceneObject[] children,
        bool hasCross = true)
    {
        SceneObject[] heading = title == Caption.None ? [] : [Title(title).Named("Title")];
        SceneObject[] cross = hasCross ? [CloseButton(window)] : [];
        return Popup(window, Panel(Place.Centre(width, height), [.. heading, .. children, .. cross]));
    }

    /// <summary>The same with any body in place of the paper.</summary>
    public static UIObject Popup(UIWindowBase window, UIObject body) =>
        Window(window, body).With(new UIPopupStackElement(), new UIPopupClose());

    /// <summary>The opening and closing animation of every popup.</summary>
    public static FXWindow PopupMotion(UIWindowBase window) =>
        new() { window = window, onEnableAnimation = Motions.PopupOpen, onDisableAnimation = Motions.PopupClose };

    /// <summary>A closed window with any body over the shade. Only its own code closes it.</summary>
    public static UIObject Window(UIWindowBase window, UIObject body, int order = CanvasOrder.Popups) =>
        WindowOver(Shade(), window, body, order);

    /// <summary>A closed window that covers the whole menu with a ground of its own. The back key closes it.</summary>
    public static UIObject Screen(UIWindowBase window, SceneObject[] children)
    {
        var body = new UIObject("Body", Place.Fill) { Components = [new HitArea()], Children = children };
        return WindowOver(Ground(), window, body, CanvasOrder.Popups).With(new UIPopupStackElement(), new UIPopupClose());
    }

    private static UIObject WindowOver(UIObject backdrop, UIWindowBase window, UIObject body, int order)
    {
        var canvas = new Canvas { Order = order, Enabled = false };
        return new(window.GetType().Name, Place.Fill)
        {
            Components = [new HitArea(), new GroupFader(), canvas, window, PopupMotion(window)],
            Children = [backdrop, body.Named(Motions.PopupBody)],
        };
    }

    /// <summary>Darkens all that lies behind a popup. It takes no hits, so that the popup gets a tap beside its paper.</summary>
    private static UIObject Shade() => new("Shade", Place.Fill)
    {
        Components = [new Image { Color = Theme.NightInk.WithAlpha(0.7f), TakesHits = false }],
    };
}
