using System.Collections;
using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Lets the arrow go at the second tap. One that came too soon sends it over the target's head.</summary>
internal abstract class ArrowScript<T> : SkillScript<T> where T : DoubleTapCast
{
    /// <summary>Units up for each unit forward.</summary>
    private const float StraySlope = 0.4f;

    public override void UseAgain(float castTimer)
    {
        if (Skill.Use(castTimer))
            Skill.SendToClients(new DoubleTapCast.DoubleTapMessage { clientCastTimer = 0 });
    }

    protected override IEnumerable Approach()
    {
        Monster.TriggerSkillStateChanged(SlotSkill, SkillControllerBase.States.ATTACK);
        return base.Approach();
    }

    protected override IEnumerable Deliver() => Skill.willMiss ? Shoot(Target, LeadAstray).WaitForEnd() : base.Deliver();

    private void LeadAstray(Projectile arrow)
    {
        arrow.Direction = Vector3.Normalize(arrow.Direction + StraySlope * Vector3.UnitY);
        arrow.Entity!.ignoreCollisionIds.Add(Target.Body.id);
    }
}

internal sealed class DoubleTapScript : ArrowScript<DoubleTapCast>;
