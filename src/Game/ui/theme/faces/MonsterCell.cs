using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's cell with its states.</summary>
public sealed class MonsterCell(UIObject details, UIObject padlock, UIObject tick, UIObject arrow) : UIComponent
{
    public MonsterHead Head { get; init; }

    public RichText Level { get; init; }

    /// <summary>Towards the next level.</summary>
    public ProgressBar Candy { get; init; }

    /// <summary>The player does not own it.</summary>
    public bool IsLocked
    {
        get => Head.IsLocked;
        set
        {
            Head.IsLocked = padlock.Active = value;
            details.Active = !value;
        }
    }

    /// <summary>For cells of the collection.</summary>
    public bool IsInTeam { get => tick.Active; set => tick.Active = value; }

    public bool CanLevelUp
    {
        get => arrow.Active;
        set
        {
            arrow.Active = value;
            Candy.Color = value ? Theme.Press : Theme.Candy;
        }
    }
}
