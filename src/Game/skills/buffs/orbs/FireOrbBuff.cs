namespace MonsterFive;

/// <summary>Burns the enemy on each of its laps.</summary>
public sealed class FireOrbBuff : DamagingOrbBuff
{
    protected override void OnExplode() => Burst();
}
