using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A buff's icon, which darkens from above as its time runs out. The icon's frame tells good from bad.</summary>
public sealed partial class BuffFace : UIComponent
{
    private Image _icon;
    private Image _darkIcon;
    private RichText _level;
    private RichText _caption;

    public Sprite? Icon
    {
        get => _icon.Sprite;
        set
        {
            _icon.Sprite = value;
            _darkIcon.Sprite = value;
            _icon.Enabled = value != null;
            _darkIcon.Enabled = value != null;
        }
    }

    public RichText Level => _level;

    /// <summary>A word below the icon.</summary>
    public RichText Caption => _caption;

    /// <summary>Share of its time that is left.</summary>
    public float TimeLeft { get => _icon.FillAmount; set => _icon.FillAmount = value; }
}
