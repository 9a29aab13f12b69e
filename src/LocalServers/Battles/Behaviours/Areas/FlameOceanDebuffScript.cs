namespace MonsterFive.LocalServers;

/// <summary>Hurts the bearer at every step.</summary>
internal sealed class FlameOceanDebuffScript : BuffScript<FlameOceanDebuff>
{
    public override void OnStep() => Damage(Fighter, GetOwnerValue("damage"));
}
