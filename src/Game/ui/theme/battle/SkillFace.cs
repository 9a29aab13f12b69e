/*
 * Turns a skill's state, its turbo flag and its charge into what the button shows. State and
 * IsTurbo ignore an equal value and otherwise call Show, which derives the whole look from these
 * two. Charge, Glows and IsEmpty bypass Show and change their own objects directly, so they hold
 * across changes of state.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill's button with its states.</summary>
public sealed partial class SkillFace : UIComponent
{
    private const float SwellScale = 1.075f;
    private const float PressScale = 0.95f;
    private const float SwellTime = 0.1f;

    /// <summary>The halo's strength while the turbo still waits for energy, or for its monster.</summary>
    private const float DimHalo = 0.25f;

    private static readonly Color LipOff = Theme.NightHighest;
    private static readonly Color ChipOff = Color.Hex("6A628F");
    private static readonly Color RingOff = Color.Hex("8A7440");

    /// <summary>
    /// These three are attached to their pictures by Build. Show only switches them on and off;
    /// their strength and colour stay as set here.
    /// </summary>
    private readonly ColorEffect _greyIcon = new() { EffectFactor = 0.7f, EffectColor = new(0.85f, 0.85f, 0.85f), Enabled = false };
    private readonly ColorEffect _greyStyle = new() { EffectFactor = 1, EffectColor = new(0.8f, 0.8f, 0.8f), Enabled = false };
    private readonly ColorEffect _greyEnergy = new() { EffectFactor = 1, EffectColor = new(0.62f, 0.62f, 0.62f), Enabled = false };

    /// <summary>
    /// Filled by Build and BuildCovers. Nothing here checks them for null, so a face made without
    /// Build fails at its first setter.
    /// </summary>
    private UIObject _front;
    private UIObject _emptySlot;
    private GroupFader _halo;
    private UIObject _ring;
    private UIObject _cover;
    private UIObject _cross;
    private UIObject _spentMark;
    private Box _lip;
    private Box _coverEdge;
    private Box _chip;
    private Image _icon;
    private Image _style;
    private RichText _cost;

    public Image Icon => _icon;

    /// <summary>The battle style that a turbo skill needs.</summary>
    public Image Style => _style;

    /// <summary>In points of energy.</summary>
    public RichText Cost => _cost;

    /// <summary>A slot without a skill.</summary>
    public bool IsEmpty
    {
        get => _emptySlot.Active;
        set
        {
            _emptySlot.Active = value;
            _front.Active = !value;
        }
    }

    /// <summary>The halo of a turbo whose style is complete.</summary>
    public bool Glows { get => _halo.Object.Active; set => _halo.Object.Active = value; }

    /// <summary>Gold ring.</summary>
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
            // Math.Clamp lets NaN through, so it is caught first and counts as 0.
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            // Lifts the cover's lower side: at 0.25 the upper three quarters stay dark. The value
            // is kept even while another state hides the cover.
            _cover.AnchorMin = new(0, field);
        }
    }

    /// <summary>Played when it becomes ready.</summary>
    public void Swell() => Pulse(SwellScale);

    public void Press() => Pulse(PressScale);

    /// <summary>
    /// Ready is the enum's default, so setting State to Ready on a new face returns early. This
    /// call paints the first look; without it the cover, the cross and the spent mark, which are
    /// built active, would all lie on the icon.
    /// </summary>
    protected override void OnWake() => Show();

    /// <summary>
    /// Runs from 1 to the given scale and back, so the front ends at its normal size. Halfway out,
    /// Swell stands at 1.0375 and Press at 0.975.
    /// </summary>
    private void Pulse(float scale) =>
        _front.Tween(SwellTime, share => _front.LocalScale = new Vector3(MathX.Lerp(1, scale, share)), Ease.InOutSine, "pulse").PingPong(2);

    private void Show()
    {
        var isReady = State == SkillState.Ready;
        var isSpent = State == SkillState.Spent;
        // Set even while the halo is inactive, so that it has the right strength as soon as Glows
        // turns it on.
        _halo.Alpha = isReady ? 1 : DimHalo;
        _ring.Active = IsTurbo && !isSpent;
        _chip.Object.Active = !isSpent;
        // Written on each Show, so an Active set from outside on the style's object lasts only
        // until the next one.
        _style.Object.Active = !isSpent;
        _spentMark.Active = isSpent;
        _cover.Active = State == SkillState.Charging;
        _cross.Active = State == SkillState.Blocked;
        Paint(_ring.Get<Box>()!, isReady ? Theme.Gold : RingOff);
        Paint(_lip, isReady ? Theme.Press : LipOff);
        Paint(_chip, isReady ? Theme.Energy : ChipOff);
        // The edge is built with an empty style and gets its colour here. It depends on IsTurbo,
        // not on the state.
        Paint(_coverEdge, IsTurbo ? Theme.Gold : Theme.Energy);
        _greyIcon.Enabled = !isReady;
        _greyStyle.Enabled = !isReady;
        _greyEnergy.Enabled = !isReady;
    }

    /// <summary>
    /// Gives the box a changed copy of its style, so a style shared through Boxes keeps its own
    /// fill.
    /// </summary>
    private static void Paint(Box box, Color color) => box.Style = box.Style with { Fill = color };
}
