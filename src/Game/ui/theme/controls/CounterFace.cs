using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player's balance in a currency: its icon and the amount.</summary>
public sealed partial class CounterFace : UIComponent
{
    private const int Million = 1_000_000;

    private static readonly NumberFormatInfo Grouping = new() { NumberGroupSeparator = " " };

    private RichText _label;
    private UIObject _icon;

    public RichText Label => _label;

    /// <summary>Where gains fly to.</summary>
    public UIObject Icon => _icon;

    public int Value
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The part of <see cref="Value"/> that is still flying here. The counter does not show it yet.</summary>
    public int InFlight
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Never below 0, though a player who spends while a gain is flying may have less than that left.</summary>
    public int Shown => Math.Max(0, Value - InFlight);

    /// <summary>An amount as the game writes it: "1 240".</summary>
    public static string Format(double amount) => amount.ToString("#,0.##", Grouping);

    private void Show()
    {
        _label.Text = Format(Shown);
        // Letters that have to shrink by more than a third are hard to read.
        if (Shown >= Million && _label.PreferredWidth * 2 / 3 > _label.Object.Width)
            _label.Text = FormatMillions(Shown);
    }

    /// <summary>Rounded down to three digits: "1.23M".</summary>
    private static string FormatMillions(int amount)
    {
        var step = amount < 10 * Million ? Million / 100 : amount < 100 * Million ? Million / 10 : Million;
        return LocalizationManager.LocalizeDecimals(Format((double)(amount / step * step) / Million)) + "M";
    }
}
