using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of a monster; grey and dark if it is locked or fallen.</summary>
public sealed class MonsterHead(Box ground, Image image, SceneObject veil) : UIComponent
{
    private readonly ColorEffect _grey = new() { EffectFactor = 1, EffectColor = new(0.5f, 0.5f, 0.5f), Enabled = false };

    public Image Image => image;

    /// <summary>Its main one, which gives the ground its colour.</summary>
    public MonsterDef.Attribute Attribute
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

    public bool IsLocked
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

    protected override void OnWake()
    {
        image.Object.Add(_grey);
        Show();
    }

    private void Show()
    {
        ground.Style = IsLocked ? MonsterGround.Locked : MonsterGround.Of(Attribute);
        veil.Active = _grey.Enabled = IsLocked;
    }
}
