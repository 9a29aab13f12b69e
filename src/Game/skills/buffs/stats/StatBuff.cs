namespace MonsterFive;

/// <summary>A buff that changes stats for as long as it lasts.</summary>
public abstract class StatBuff : BuffControllerBase
{
    protected StatBonuses Bonuses { get; } = new();

    public override void OnDestroy() => Bonuses.Undo();
}
