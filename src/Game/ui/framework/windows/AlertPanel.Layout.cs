/*
 * Builds the alert's canvas and window and fills the panel's private fields through out arguments,
 * before the panel is handed over as a component. The captions start empty, as Show writes them
 * for the current alert.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class AlertPanel
{
    public static UIObject Build()
    {
        var panel = new AlertPanel();
        var paper = Widgets.Panel(Place.Centre(860, 460),
            Widgets.Title(Caption.None, out panel._title),
            Widgets.Text(Caption.None, Place.Inset(60, 112, 60, 150), out panel._text, 32, Theme.Dim, Alignment.Middle, wraps: true),
            Widgets.Button(Caption.None, Place.Bottom(0, 40), out panel._button, click: panel.Press).Named("Button"));
        return new("Alert", Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Alerts }, panel],
            Children = [Widgets.Window(panel._window, paper, CanvasOrder.Alerts).Named("Popup")],
        };
    }
}
