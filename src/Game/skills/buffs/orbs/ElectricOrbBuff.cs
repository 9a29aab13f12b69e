namespace MonsterFive;

/// <summary>Hurts the enemy that it meets, and breaks off a cast.</summary>
public sealed class ElectricOrbBuff : DamagingOrbBuff
{
    protected override void OnExplode() => Burst();
}
