using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of a monster; grey and dark if it is locked or fallen.</summary>
public sealed partial class HeadFace : UIComponent
{
    private readonly ColorEffect _grey = new() { EffectFactor = 1, EffectColor = new(0.5f, 0.5f, 0.5f), Enabled = false };
    private readonly Box _ground = new(MonsterGround.Of(default));

    private Image _image;
    private UIObject _veil;

    /// <summary><see cref="GameDataUtils.SetImageWithMonsterHead"/> fills it.</summary>
    public Image Image => _image;

    /// <summary>Its main attribute, which gives the background its colour.</summary>
    public MonsterDef.Attribute Attribute
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    private void Show()
    {
        _ground.Style = IsLocked ? MonsterGround.Locked : MonsterGround.Of(Attribute);
        _veil.Active = IsLocked;
        _grey.Enabled = IsLocked;
    }
}
