using MonsterFive.Engine;

namespace MonsterFive;

public partial class AlertPanel
{
    private const int Order = 8;

    public static UIObject Build()
    {
        var panel = new AlertPanel();
        return new("Alert", Place.Fill)
        {
            Components = [new Canvas { Order = Order }, panel],
            Children =
            [
                panel._shade = Widgets.Shade(),
                panel._popup = new("Popup", Place.Centre(860, 460))
                {
                    Components = [new PopupMotion()],
                    Children =
                    [
                        Widgets.Panel(),
                        Widgets.Title(Caption.None, out panel._title),
                        Widgets.Text(Caption.None, Place.Inset(60, 112, 60, 150), out panel._text, 32, Theme.Dim, Alignment.Middle, wraps: true),
                        Widgets.Button(Caption.None, Place.Bottom(0, 40), out panel._button, click: panel.Press),
                    ],
                },
            ],
        };
    }
}
