using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A button that shows a price. One that the player cannot pay is grey with a red number, but can still be pressed.</summary>
public sealed partial class PriceFace : UIComponent
{
    private Button _button;
    private Image _currency;
    private RichText _amount;
    private ButtonStyle _style;

    public Button Button => _button;

    /// <param name="icon">Of the currency, among the icons; none for real money.</param>
    public void Show(string text, string? icon, bool isAffordable = true)
    {
        _amount.Text = text;
        _amount.Color = isAffordable ? Color.White : Theme.TooExpensive;
        _currency.Object.Active = icon != null;
        _currency.Sprite = icon == null ? null : Widgets.GetIcon(icon);
        _button.Face.Style = isAffordable ? _style : _style with { Normal = _style.Off, Hovered = _style.Off };
    }
}
