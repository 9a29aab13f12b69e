/*
 * Applies the base effect to the target, then adds energy to it.
 */
namespace MonsterFive.LocalServers;

/// <summary>Gives the row's "energy".</summary>
internal sealed class KiRegenScript : SkillScript<KiRegen>
{
    protected override void Affect(Fighter target)
    {
        base.Affect(target);
        // The amount scales with the caster's attributes, whoever the target is.
        target.AddEnergy(Def.GetScaledCustomDataFloat("energy", Monster.ModifiableAttributes));
    }
}
