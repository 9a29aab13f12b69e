namespace MonsterFive.LocalServers;

/// <summary>Drops one meteor on the bearer at each step, until none is left.</summary>
internal sealed class MeteorRainScript : BuffScript<MeteorRainBuff>
{
    /// <summary>A restart means that a meteor has fallen, so a second rain is a buff of its own.</summary>
    public override bool IsRestartable => false;

    public override void OnCreate() => Buff.CreationParam = Buff.Def.GetCustomDataInt("meteors");

    public override void OnStep()
    {
        Damage(Fighter, GetOwnerValue("damage"));
        if (Buff.CreationParam > 1)
            Monster.TriggerBuffRestarted(Buff);
        else
            Buff.Stop();
    }
}
