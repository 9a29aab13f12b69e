namespace MonsterFive.LocalServers;

/// <summary>Deals the row's "damage" when the buff's time is up.</summary>
internal abstract class CountdownScript<T> : BuffScript<T> where T : BuffControllerBase
{
    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            Damage(Fighter, GetOwnerValue("damage"));
    }
}

internal sealed class ThunderboltPreStunScript : CountdownScript<ThunderboltPreStun>;

internal sealed class AftershockDebuffScript : CountdownScript<AftershockDebuff>;
