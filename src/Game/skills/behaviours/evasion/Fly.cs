namespace MonsterFive;

/// <summary>Attacks from the sky, under a <see cref="FlyBuff"/>.</summary>
public sealed class Fly : UntouchableAttack
{
    protected override void OnAttackEnded() => mMonster.BuffDebuffs.Find(buff => buff.Def.name == nameof(FlyBuff))?.Stop();
}
