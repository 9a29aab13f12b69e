namespace MonsterFive;

/// <summary>Hurts the enemy that it touches, and interrupts a cast.</summary>
public sealed class ElectricOrbBuff : DamagingOrbBuff
{
    protected override void OnExplode() => Burst();
}
