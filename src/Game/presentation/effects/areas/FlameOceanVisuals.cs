namespace MonsterFive;

/// <summary>Scales a fire of radius 1 to the radius of its <see cref="FlameOcean"/>.</summary>
public class FlameOceanVisuals : LingeringPrefabFX
{
    /// <summary>The share of the growth that the height follows.</summary>
    private const float HeightGrowth = 0.2f;

    private FlameOcean? _flameOceanBuffController;
    private float _initialHeight;

    protected override void OnPrefabSpawned()
    {
        _flameOceanBuffController = mCasterMonsterController!.FindBuff(EffectorId) as FlameOcean;
        _initialHeight = mInstancedGO!.LocalScale.Y;
        CustomUpdate(0);
    }

    protected override void CustomUpdate(float dt)
    {
        if (_flameOceanBuffController is { EffectRadius: var radius })
            mInstancedGO?.LocalScale = new(radius, _initialHeight + HeightGrowth * (radius - _initialHeight), radius);
    }
}
