using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the player has of a currency: its icon and the amount.</summary>
public sealed partial class CounterFace : UIComponent
{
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
            _label.Text = Format(value);
        }
    }

    /// <summary>An amount as the game writes it: "1 240".</summary>
    public static string Format(int amount) => amount.ToString("#,0", Grouping);
}
