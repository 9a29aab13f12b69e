/*
 * Switches a waiting monster's face between ready, blocked and fallen. The three public methods go
 * through one private Show, which sets the ground, the sign and the grey of the style icon
 * together, so no state leaves traces of the one before.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster that waits during a battle.</summary>
public sealed class BenchFace(Box ground, Image sign) : UIComponent
{
    internal static readonly BoxStyle Ready = new()
    {
        Radius = 30, Border = 6, BorderColor = Theme.NightInk, Top = Color.White, Bottom = Color.Hex("FFE3B0"), Lip = 10, LipColor = Theme.Press,
        Drop = 10, DropColor = Theme.NightInk.WithAlpha(0.5f),
    };

    private static readonly BoxStyle Off = new() { Radius = 30, Border = 6, BorderColor = Theme.NightInk, Fill = Color.Hex("4A4470") };

    private readonly ColorEffect _grey = new() { EffectFactor = 1, EffectColor = new(0.75f, 0.75f, 0.75f), Enabled = false };

    public MonsterHead Head { get; init; }

    /// <summary>Its battle style.</summary>
    public Image Style { get; init; }

    public ProgressBar Health { get; init; }

    public ProgressBar Energy { get; init; }

    public void ShowReady() => Show(true, null);

    /// <summary>It may not come in now.</summary>
    public void ShowBlocked() => Show(false, "Art/Icons/lock");

    public void ShowFallen()
    {
        Show(false, "Art/Icons/ko");
        // Must follow Show, which unlocks the head. This is what sets a fallen monster apart from
        // a blocked one, whose head keeps its colours.
        Head.IsLocked = true;
    }

    /// <summary>
    /// The effect is added once and then only switched on and off, so Style has to be set before
    /// the object wakes.
    /// </summary>
    protected override void OnWake() => Style.Object.Add(_grey);

    private void Show(bool isReady, string? icon)
    {
        ground.Style = isReady ? Ready : Off;
        Head.IsLocked = false;
        sign.Object.Active = icon != null;
        if (icon != null)
            sign.Sprite = Assets.Get<Sprite>(icon);
        _grey.Enabled = !isReady;
    }
}
