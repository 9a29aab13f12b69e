using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's candy towards its next level. Full, the bar is orange and shines, and its icon hops.</summary>
public sealed partial class CandyBarFace : UIComponent
{
    private readonly UIJumpAnimation _jump = new() { Enabled = false };
    private readonly GroupFader _fader = new();

    private BarFace _bar;
    private Image _icon;

    /// <summary>How far the icon reaches beyond the bar's left end.</summary>
    private float _iconRoom;

    public BarFace Bar => _bar;

    /// <summary>Takes the candy's place while the bar is full; none keeps the candy.</summary>
    public Sprite? FullIcon { get; set; }

    public bool IsFull
    {
        get;
        set
        {
            field = value;
            _bar.Color = value ? Theme.Press : Theme.Candy;
            _bar.Shines = value;
            _icon.OverrideSprite = value ? FullIcon : null;
            _jump.EffectFactor = value ? byte.MaxValue : byte.MinValue;
            _jump.Enabled = value;
        }
    }

    /// <summary>Without its icon the bar takes the room of both.</summary>
    public bool ShowsIcon
    {
        get => _icon.Object.Active;
        set
        {
            _icon.Object.Active = value;
            _bar.Object.OffsetMin = new(value ? 0 : -_iconRoom, 0);
        }
    }

    /// <summary>Nothing of it is drawn.</summary>
    public bool IsHidden { get => _fader.Alpha == 0; set => _fader.Alpha = value ? 0 : 1; }
}
