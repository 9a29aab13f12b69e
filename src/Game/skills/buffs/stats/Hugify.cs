/*
 * Gives a bonus to all attributes in proportion to the level, recomputed on each grant and
 * withdrawn on destruction.
 */
namespace MonsterFive;

/// <summary>Its monster grows, and all its attributes rise with each level.</summary>
public sealed class Hugify : StackingBuff
{
    private readonly StatBonuses _bonuses = new();

    public override void OnCreate()
    {
        base.OnCreate();
        RaiseAttributes();
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        RaiseAttributes();
    }

    public override void OnDestroy() => _bonuses.Undo();

    private void RaiseAttributes()
    {
        // The new bonus covers all levels, so the old one must go first: with 2 per level, level 3
        // gives 6, not 2 + 4 + 6.
        _bonuses.Undo();
        _bonuses.AddToAllAttributes(mMonster, BuffLevel * Def.GetCustomDataInt("bonusPerLevel"));
    }
}
