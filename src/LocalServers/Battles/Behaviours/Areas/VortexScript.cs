namespace MonsterFive.LocalServers;

/// <summary>When its time is up, a share of what the vortex has swallowed flies back at the enemy.</summary>
internal sealed class VortexScript : BuffScript<VortexBuff>
{
    protected override void OnEnd()
    {
        var damage = (int)MathF.Round(Buff.DamageAbsorbed * GetOwnerValue("returnPercent") / 100);
        if (Buff.HasExpired && damage > 0 && BuffControllerBase.FindDef(nameof(VortexExplosionBuff)) is { } shot)
            Fighter.GiveBuff(shot, Buff, creationParam: damage);
    }
}
