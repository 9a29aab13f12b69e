namespace MonsterFive.LocalServers;

/// <summary>Hurts the bearer by the same amount at every step.</summary>
internal sealed class BurnScript : BuffScript<Burn>
{
    public override void OnStep() => Damage(Fighter, GetOwnerValue("burnDamage"));
}
