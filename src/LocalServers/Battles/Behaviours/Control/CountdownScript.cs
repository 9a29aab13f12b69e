namespace MonsterFive.LocalServers;

/// <summary>
/// Deals the row's "damage" when the buff's time is up. What strengthens its giver counts only if it is there both at the start and
/// then: a doubling in the last moment would fell a healthy monster.
/// </summary>
internal abstract class CountdownScript<T> : BuffScript<T> where T : BuffControllerBase
{
    private int _damageAtStart;

    public override void OnAdded() => _damageAtStart = CalculateDamage();

    public override void OnRestart() => _damageAtStart = CalculateDamage();

    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            Fighter.Hurt(Buff.CalculateDamageAfterTargetModifiers(Fighter.Monster, Math.Min(_damageAtStart, CalculateDamage())), Buff);
    }

    private int CalculateDamage() => Buff.CalculateDamageAfterCasterModifiers(Buff.mOwnerMonster, GetOwnerValue("damage"));
}

internal sealed class ThunderboltPreStunScript : CountdownScript<ThunderboltPreStun>;

internal sealed class AftershockDebuffScript : CountdownScript<AftershockDebuff>;
