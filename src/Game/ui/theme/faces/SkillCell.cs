using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill in a list, with what stands between it and the player.</summary>
public sealed class SkillCell(UIObject cell, RichText priceLabel) : UIComponent
{
    private readonly ColorEffect _grey = new() { EffectFactor = 0.8f, Enabled = false };

    public Image Icon { get; init; }

    /// <summary>From which on it can be learned.</summary>
    public RichText Level { get; init; }

    /// <summary>In gold, for a skill that is for sale.</summary>
    public int? Price
    {
        get;
        set
        {
            Switch(5, value != null);
            priceLabel.Text = $"{field = value}";
        }
    }

    public bool IsTurbo { get; set => Switch(0, field = value); }

    /// <summary>In use already.</summary>
    public bool IsEquipped { get; set => Switch(2, field = value); }

    public bool IsLocked
    {
        get;
        set
        {
            Switch(3, field = value);
            _grey.Enabled = value;
        }
    }

    protected override void OnWake()
    {
        Icon.Object.Add(_grey);
        (IsTurbo, IsEquipped, IsLocked, Price) = (IsTurbo, IsEquipped, IsLocked, Price);
    }

    private void Switch(int part, bool isShown) => cell.Children[part].Active = isShown;
}
