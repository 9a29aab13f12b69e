using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Blends the colour of the graphic on its object towards grey.</summary>
public sealed class UIGreyScale_Tint : UIComponent
{
    private Graphic? _targetGraphic;
    private Color _originalTargetGraphicColor;

    /// <summary>0 is the colour that the graphic woke with, 1 is grey.</summary>
    public float effectFactor
    {
        get;
        set
        {
            field = value;
            Tint();
        }
    }

    protected override void OnWake()
    {
        _targetGraphic = Object.Get<Graphic>()!;
        _originalTargetGraphicColor = _targetGraphic.Color;
        Tint();
    }

    private void Tint()
    {
        if (_targetGraphic == null)
            return;
        var present = _targetGraphic.Color;
        var grey = (present.R + present.G + present.B) / 3;
        _targetGraphic.Color = Color.Lerp(_originalTargetGraphicColor, new(grey, grey, grey, present.A), effectFactor);
    }
}
