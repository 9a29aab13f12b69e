using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The skill that a monster prepares.</summary>
public sealed partial class CastFace : UIComponent
{
    private Image _icon;
    private Image _style;
    private RichText _name;
    private RichText _cost;
    private BarFace _progress;
    private UIObject _turboRing;

    public Image Icon => _icon;

    /// <summary>The battle style that a turbo skill needs.</summary>
    public Image Style => _style;

    public RichText Name => _name;

    public RichText Cost => _cost;

    public BarFace Progress => _progress;

    public bool IsTurbo { get => _turboRing.Active; set => _turboRing.Active = value; }
}
