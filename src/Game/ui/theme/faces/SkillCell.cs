using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill in a list, with what stands between it and the player.</summary>
public sealed class SkillCell(UIObject turbo, UIObject equipped, UIObject locked, RichText price) : UIComponent
{
    private readonly ColorEffect _grey = new() { EffectFactor = 0.8f };

    public Image Icon { get; init; }

    /// <summary>From which on it can be learned.</summary>
    public RichText Level { get; init; }

    /// <summary>In gold, for a skill that is for sale.</summary>
    public int? Price
    {
        get;
        set
        {
            field = value;
            price.Text = $"{value}";
            price.Object.Parent!.Active = value != null;
        }
    }

    public bool IsTurbo { get => turbo.Active; set => turbo.Active = value; }

    /// <summary>In use already.</summary>
    public bool IsEquipped { get => equipped.Active; set => equipped.Active = value; }

    public bool IsLocked { get => locked.Active; set => locked.Active = _grey.Enabled = value; }

    protected override void OnWake() => Icon.Object.Add(_grey);
}
