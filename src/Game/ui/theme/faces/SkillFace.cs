/*
 * Keeps a skill button's look in step with its state. IsTurbo and State store a changed value and
 * call Show, which derives all colours, marks and grey effects from these two alone. Charge stands
 * apart: it only moves the cover's edge, and Show decides whether the cover is seen.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill's button with its states. It swells for a moment when it becomes ready.</summary>
public sealed class SkillFace(UIObject front, UIObject halo, Box ring, Box lip, UIObject cover, Box line, UIObject cross, Box chip, Image energy) : UIComponent
{
    private const float SwellScale = 1.07f;
    private const float SwellTime = 0.1f;

    internal static readonly BoxStyle Lip = new() { Border = 5, BorderColor = Theme.Ink, Fill = Theme.Press };

    private static readonly Color LipOff = Theme.NightHighest;
    private static readonly Color ChipOff = Color.Hex("6A628F");
    private static readonly Color RingOff = Color.Hex("8A7440");

    private readonly ColorEffect _greyIcon = new() { EffectFactor = 0.7f, EffectColor = new(0.85f, 0.85f, 0.85f), Enabled = false };
    private readonly ColorEffect _greyStyle = new() { EffectFactor = 1, EffectColor = new(0.8f, 0.8f, 0.8f), Enabled = false };
    private readonly ColorEffect _greyEnergy = new() { EffectFactor = 1, EffectColor = new(0.62f, 0.62f, 0.62f), Enabled = false };

    public Image Icon { get; init; }

    /// <summary>The battle style that a turbo skill needs.</summary>
    public Image Style { get; init; }

    /// <summary>In points of energy.</summary>
    public RichText Cost { get; init; }

    /// <summary>Gold ring, and a halo when ready.</summary>
    public bool IsTurbo
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
        }
    }

    public SkillState State
    {
        get;
        set
        {
            if (field == value)
                return;
            // Runs before the field changes, and only on a real change, so setting Ready again
            // does not repeat the swell. An inactive button changes its look without it.
            if (value == SkillState.Ready && IsActiveAndEnabled)
                front.Tween(SwellTime, share => front.LocalScale = new Vector3(1 + (SwellScale - 1) * share), Ease.InOutSine, "swell").PingPong(2);
            field = value;
            Show();
        }
    }

    /// <summary>From 0 to 1: how much of the cover has drawn back.</summary>
    public float Charge
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            // Raises the cover's lower edge to this share of the height: at 0.25 the lowest
            // quarter is free. The value is kept in other states too, but is visible only while
            // charging.
            cover.AnchorMin = new(0, field);
        }
    }

    protected override void OnWake()
    {
        Icon.Object.Add(_greyIcon);
        Style.Object.Add(_greyStyle);
        energy.Object.Add(_greyEnergy);
        // Needed because the setters return early for a value equal to the default; a button that
        // keeps its defaults would otherwise never get their look.
        Show();
    }

    private void Show()
    {
        var isReady = State == SkillState.Ready;
        halo.Active = IsTurbo && isReady;
        ring.Object.Active = IsTurbo;
        // Only the fill is replaced here and in the next two styles, so that the radius and border
        // given by the builder survive.
        ring.Style = ring.Style with { Fill = isReady ? Theme.Gold : RingOff };
        lip.Style = lip.Style with { Fill = isReady ? Theme.Press : LipOff };
        chip.Style = chip.Style with { Fill = isReady ? Theme.Energy : ChipOff };
        cover.Active = State == SkillState.Charging;
        // Follows the kind of skill and not its readiness, so it keeps its colour while the rest
        // turns dull.
        line.Style = new() { Fill = IsTurbo ? Theme.Gold : Theme.Energy };
        cross.Active = State == SkillState.Blocked;
        // Each image has an effect of its own with its own strength, but the three are switched
        // together.
        _greyIcon.Enabled = _greyStyle.Enabled = _greyEnergy.Enabled = !isReady;
    }
}
