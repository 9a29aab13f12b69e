/*
 * Applies one factor to damage dealt and taken: a hit of 40 becomes 20 at 0.5 and 80 at 2. The
 * shared family tag makes one stance end another.
 */
namespace MonsterFive;

/// <summary>Multiplies the damage that its monster deals and takes alike.</summary>
public abstract class Stance(float factor) : ToggleBuff("Stance")
{
    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) => damage *= factor;

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        // Damage that pierces shields is taken unscaled.
        if (!PiercesShields(skillData))
            damage *= factor;
    }
}

public sealed class DefensiveStance() : Stance(0.5f);

public sealed class SuicideStance() : Stance(2);
