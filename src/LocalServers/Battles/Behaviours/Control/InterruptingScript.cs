namespace MonsterFive.LocalServers;

/// <summary>For a stun that follows another buff: no skill's hit comes with it, so it interrupts a cast itself.</summary>
internal abstract class InterruptingScript<T> : BuffScript<T> where T : Stun
{
    public override void OnAdded()
    {
        if (Monster.CurrentStateTag == StateTags.CAST)
            Fighter.TryInterrupt(Buff);
    }
}

internal sealed class SleepScript : InterruptingScript<Sleep>;

internal sealed class ThunderboltStunScript : InterruptingScript<ThunderboltStun>;

internal sealed class AftershockStunScript : InterruptingScript<AftershockStun>;
