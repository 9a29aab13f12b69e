using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A price to press. What the player cannot pay is grey with a red number, and can be pressed all the same.</summary>
public sealed class PriceTag(Image currency, RichText amount, ButtonFace face, ButtonStyle style) : UIComponent
{
    public Button Button { get; init; }

    public RichText Amount => amount;

    /// <param name="icon">Of the currency, among the icons; none for real money.</param>
    public void Show(string text, string? icon, bool isAffordable = true)
    {
        amount.Text = text;
        amount.Color = isAffordable ? Color.White : Theme.TooExpensive;
        currency.Object.Active = icon != null;
        currency.Sprite = icon == null ? null : Assets.Get<Sprite>("Art/Icons/" + icon);
        face.Style = isAffordable ? style : style with { Normal = style.Off, Hovered = style.Off };
    }
}
