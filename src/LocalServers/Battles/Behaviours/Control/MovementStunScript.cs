namespace MonsterFive.LocalServers;

/// <summary>Interrupts every run of the bearer.</summary>
internal sealed class MovementStunScript : BuffScript<MovementStun>
{
    public override void OnUpdate(float dt)
    {
        if (Monster.CurrentStateTag == StateTags.MOVE)
            Fighter.TryInterrupt(Buff);
    }
}
