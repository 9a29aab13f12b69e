using System.Numerics;

namespace MonsterFive;

/// <summary>An aura that grows with each refresh of its buff.</summary>
public class EnergyBlastChargeVisuals : LingeringPrefabFX
{
    private const float GrowthPerCharge = 1.5f;

    protected override void OnPrefabSpawned() => mInstancedGO!.LocalScale = Vector3.One;

    protected override void CustomRestart() => mInstancedGO?.LocalScale *= GrowthPerCharge;
}
