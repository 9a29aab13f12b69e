using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's cell with its states: tall in a team, wide in the collection.</summary>
public sealed partial class MonsterCellFace : UIComponent
{
    private HeadFace _head;
    private RichText _level;
    private UIAnimatedProgressBar _candy;
    private UIObject _details;
    private UIObject _padlock;
    private UIObject _tick;
    private UIObject _arrow;

    public HeadFace Head => _head;

    public RichText Level => _level;

    /// <summary>Towards the next level.</summary>
    public UIAnimatedProgressBar Candy => _candy;

    /// <summary>The player does not own it.</summary>
    public bool IsLocked
    {
        get => _head.IsLocked;
        set
        {
            _head.IsLocked = value;
            _padlock.Active = value;
            _details.Active = !value;
        }
    }

    /// <summary>For cells of the collection.</summary>
    public bool IsInTeam { get => _tick.Active; set => _tick.Active = value; }

    /// <summary>To the next level, or into another monster.</summary>
    public bool CanGrow { get => _arrow.Active; set => _arrow.Active = value; }

    /// <summary>For a cell on which a monster was dropped.</summary>
    public void PopIn() => Object.Tween(0.25f, share => Object.LocalScale = new(float.Lerp(0.85f, 1, share)), Ease.OutBack);
}
