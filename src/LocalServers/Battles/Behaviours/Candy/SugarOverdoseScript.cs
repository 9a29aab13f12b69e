namespace MonsterFive.LocalServers;

/// <summary>Each further dose hurts by the doses that the bearer had already.</summary>
internal sealed class SugarOverdoseScript : BuffScript<SugarOverdose>
{
    public override void OnRestart() => Damage(Fighter, (Buff.BuffLevel - 1) * GetOwnerValue("doseDamage"));
}
