using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's energy: one mark a point over a continuous fill. Whole points shine.</summary>
public sealed partial class EnergyFace : UIComponent
{
    private static readonly BoxStyle Lit = new()
    {
        Radius = 9, Top = Color.Hex("A6E0FF"), Bottom = Theme.Energy, GradientEnd = 0.6f, Lip = 5, LipColor = Color.Hex("1767B0"),
    };

    private static readonly BoxStyle Unlit = new() { Radius = 9, Fill = Color.White.WithAlpha(0.08f) };

    private Box[] _marks;
    private UIObject _fill;
    private float _pointWidth;

    /// <summary>In points.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, _marks.Length);
            _fill.Width = Math.Max(0, _pointWidth * field - Gap);
            for (var i = 0; i < _marks.Length; i++)
                _marks[i].Style = i < (int)field ? Lit : Unlit;
        }
    }
}
