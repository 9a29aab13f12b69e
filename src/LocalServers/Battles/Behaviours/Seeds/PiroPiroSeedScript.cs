using System.Numerics;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>Bursts when it is ripe, and hurts a bearer who is near it then.</summary>
internal sealed class PiroPiroSeedScript : SeedScript<PiroPiroSeedBuff>
{
    private const float BlastRadius = 4;

    /// <summary>Beside the monster and behind a dumpling, so that neither hides it from its player.</summary>
    protected override Vector3 Offset => new(-2.2f, 0, -0.6f);

    protected override void OnRipe()
    {
        if (Vector3.Distance(Fighter.Body.Position, PlantedPosition) > BlastRadius)
            Fighter.Report(DamageFlags.Dodged, 0, Buff);
        else if (TryReach(Fighter))
            Fighter.Hurt(Buff.CalculateDamage(), Buff);
    }
}
