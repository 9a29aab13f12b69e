using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A damage number with the icon of its cause. <see cref="Motions.Damage"/> lets it fly up.</summary>
public sealed partial class HitFace : UIComponent
{
    private Image _icon;
    private RichText _amount;
    private RichText _note;

    public Image Icon => _icon;

    public RichText Amount => _amount;

    /// <summary>Stands above the number.</summary>
    public RichText Note => _note;
}
