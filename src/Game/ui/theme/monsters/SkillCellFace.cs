using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill in a list or a slot, with its price or the level that it needs.</summary>
public sealed partial class SkillCellFace : UIComponent
{
    private readonly ColorEffect _grey = new() { EffectFactor = 0.8f, Enabled = false };

    private Image _icon;
    private RichText _level;
    private RichText _price;
    private UIObject _priceChip;
    private UIObject _turboRing;
    private UIObject _equipped;
    private UIObject _locked;

    public Image Icon => _icon;

    /// <summary>The level from which it can be learned.</summary>
    public RichText Level => _level;

    /// <summary>In gold, for a skill that is for sale.</summary>
    public int? Price
    {
        get;
        set
        {
            field = value;
            _price.Text = CounterFace.Format(value ?? 0);
            _priceChip.Active = value != null;
        }
    }

    public bool IsTurbo { get => _turboRing.Active; set => _turboRing.Active = value; }

    /// <summary>In use already.</summary>
    public bool IsEquipped { get => _equipped.Active; set => _equipped.Active = value; }

    public bool IsLocked
    {
        get => _locked.Active;
        set
        {
            _locked.Active = value;
            _grey.Enabled = value;
        }
    }
}
