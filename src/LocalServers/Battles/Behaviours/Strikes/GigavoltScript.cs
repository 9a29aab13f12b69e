/*
 * Adds one Damage call for an electrified target ahead of the base effect.
 */
namespace MonsterFive.LocalServers;

/// <summary>Strikes an electrified monster twice.</summary>
internal sealed class GigavoltScript : SkillScript<Gigavolt>
{
    protected override void Affect(Fighter target)
    {
        // Checked before base.Affect, so nothing that call applies can trigger the extra hit.
        if (Gigavolt.IsElectrified(target.Monster))
            Damage(target);
        base.Affect(target);
    }
}
