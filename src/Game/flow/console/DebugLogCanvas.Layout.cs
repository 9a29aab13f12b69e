/*
 * Builds the console's object tree and its log rows. Build creates the component first, because
 * the widgets fill its fields and the close button refers to it. The window is a child that opens
 * and closes, while the components sit on the parent.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class DebugLogCanvas
{
    /// <summary>The canvas's sorting order: above the alerts, whose causes the console shows.</summary>
    private const int Order = 9;
    private const float RowWidth = 1740;
    private const float RowFontSize = 26;

    private static readonly BoxStyle Ground = new()
    {
        Fill = Theme.NightInk.WithAlpha(0.94f),
        Radius = 28,
        Border = 4,
        BorderColor = Theme.NightHighest,
    };

    public static UIObject Build()
    {
        var console = new DebugLogCanvas();
        console._window = Widgets.Shape(Ground, Place.At(40, 30, 1840, 780),
        [
            Widgets.Heading("DebugLogCanvas_title", Place.At(40, 20, 900, 56), color: Theme.Paper),
            Widgets.IconButton("close", Place.At(1736, 18, 64, 64), () => console.IsOpen = false, size: 30),
            Widgets.List(Place.At(40, 100, 1760, 560), out console._rows, spacing: 4),
            Widgets.Input("DebugLogCanvas_hint", Place.At(40, 680, 1760, 72), out console._input, size: 28),
        ]);
        // Starts closed. The parent stays active, so the console still notices F1 and collects
        // lines.
        console._window.Active = false;
        return new("DebugLogCanvas", Place.Fill)
        {
            Components = [new Canvas { Order = Order }, console, new ConsoleCommands()],
            Children = [console._window, UIPerformanceStats.Build(Order)],
        };
    }

    private static UIObject BuildRow(LogType type, string text)
    {
        var color = type switch
        {
            LogType.Log => Theme.Soft,
            LogType.Warning => Theme.Waiting,
            _ => Theme.BadNews,
        };
        var row = Widgets.Text(
            Caption.Plain(text), Place.At(0, 0, RowWidth, 0), out var label, color: color, align: Alignment.UpperLeft, wraps: true);
        // The font size is fixed before the height is read, since the row starts with height 0 and
        // takes that of the wrapped text. A long line therefore gets a taller row.
        label.AutoSize = false;
        label.FontSize = RowFontSize;
        row.Height = label.PreferredHeight;
        return row;
    }
}
