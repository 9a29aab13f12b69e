/*
 * Draws energy in two layers from one clamped value: a fill whose width follows fractions, and
 * marks that light up for whole points only.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's energy: whole points shine, the next one fills up.</summary>
public sealed class EnergyBar(Box[] marks, UIObject fill, float pointWidth) : UIComponent
{
    private static readonly BoxStyle Lit = new()
    {
        Radius = 9, Top = Color.Hex("A6E0FF"), Bottom = Theme.Energy, GradientEnd = 0.6f, Lip = 5, LipColor = Color.Hex("1767B0"),
    };

    private static readonly BoxStyle Unlit = new() { Radius = 9, Fill = Color.White.WithAlpha(0.08f) };

    /// <summary>In points.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, marks.Length);
            Show();
        }
    }

    protected override void OnWake() => Show();

    private void Show()
    {
        // With a pointWidth of 40, 2.5 points give 40 * 2.5 - 3 = 97; close to zero the result
        // would be negative, hence the Max.
        fill.Width = Math.Max(0, pointWidth * Value - 3);
        // The cast drops the fraction: 2.5 lights the marks 0 and 1.
        for (var i = 0; i < marks.Length; i++)
            marks[i].Style = i < (int)Value ? Lit : Unlit;
    }
}
