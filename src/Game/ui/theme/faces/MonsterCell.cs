using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's cell with its states. The arrow and a full bar in orange say that it can level up.</summary>
public sealed class MonsterCell(UIObject cell) : UIComponent
{
    private enum Part
    {
        Card,
        Details,
        Lock,
        Tick,
        Arrow,
    }

    public MonsterHead Head { get; init; }

    public RichText Level { get; init; }

    /// <summary>Towards the next level.</summary>
    public ProgressBar Candy { get; init; }

    public bool IsLocked { get => Head.IsLocked; set => Show(value, IsInTeam, CanLevelUp); }

    public bool IsInTeam { get; set => Show(IsLocked, field = value, CanLevelUp); }

    public bool CanLevelUp { get; set => Show(IsLocked, IsInTeam, field = value); }

    protected override void OnWake() => Show(IsLocked, IsInTeam, CanLevelUp);

    private void Show(bool isLocked, bool isInTeam, bool canLevelUp)
    {
        Head.IsLocked = isLocked;
        Candy.Color = canLevelUp ? Theme.Press : Theme.Candy;
        Switch(Part.Details, !isLocked);
        Switch(Part.Lock, isLocked);
        Switch(Part.Tick, isInTeam && !isLocked);
        Switch(Part.Arrow, canLevelUp && !isLocked);
    }

    private void Switch(Part part, bool isShown) => cell.Children[(int)part].Active = isShown;
}
