/*
 * Holds the state of one bench slot. The layout fills the fields once, and callers then set the
 * head, style and bars through the properties. IsEmpty swaps the whole content, while the Show
 * methods change only the look of the parts, so the two can be set independently.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster that waits during a battle.</summary>
public sealed partial class BenchFace : UIComponent
{
    private static readonly BoxStyle Ready = new()
    {
        Radius = 30, Border = 6, BorderColor = Theme.NightInk, Top = Color.White, Bottom = Color.Hex("FFE3B0"),
        Lip = 10, LipColor = Theme.Press, Drop = 10, DropColor = Theme.NightInk.WithAlpha(0.5f),
    };

    private static readonly BoxStyle Off = new() { Radius = 30, Border = 6, BorderColor = Theme.NightInk, Fill = Color.Hex("4A4470") };

    /// <summary>
    /// Starts disabled to match the ground, which starts as Ready; the layout attaches it to the
    /// style icon.
    /// </summary>
    private readonly ColorEffect _greyStyle = new() { EffectFactor = 1, EffectColor = new(0.75f, 0.75f, 0.75f), Enabled = false };
    private readonly Box _ground = new(Ready);

    private UIObject _parts;
    private UIObject _emptySlot;
    private HeadFace _head;
    private Image _style;
    private Image _sign;
    private BarFace _health;
    private BarFace _energy;

    public HeadFace Head => _head;

    /// <summary>Its battle style.</summary>
    public Image Style => _style;

    public BarFace Health => _health;

    public BarFace Energy => _energy;

    /// <summary>Whether the team has no monster for this place.</summary>
    public bool IsEmpty
    {
        get => _emptySlot.Active;
        set
        {
            _emptySlot.Active = value;
            _parts.Active = !value;
        }
    }

    public void ShowReady() => Show(sign: null, isFallen: false);

    /// <summary>It may not come in now.</summary>
    public void ShowBlocked() => Show("lock", isFallen: false);

    public void ShowFallen() => Show("ko", isFallen: true);

    /// <summary>
    /// A null sign means ready. Being blocked and being fallen share the dull ground and grey style
    /// icon, but only a fallen monster has its head locked.
    /// </summary>
    private void Show(string? sign, bool isFallen)
    {
        var isReady = sign == null;
        _ground.Style = isReady ? Ready : Off;
        _greyStyle.Enabled = !isReady;
        _head.IsLocked = isFallen;
        _sign.Object.Active = !isReady;
        // Without a sign the old sprite may stay, because its object has just been made inactive.
        if (sign != null)
            _sign.Sprite = Widgets.GetIcon(sign);
    }
}
