namespace MonsterFive;

/// <summary>Shows a seed for as long as its buff lasts, from the moment that the buff knows its place.</summary>
public class PlantedSeedFX : LingeringPrefabFX
{
    private BuffControllerBase? _seed;

    protected override void OnPrefabSpawned()
    {
        _seed = mCasterMonsterController!.FindBuff(EffectorId);
        CustomUpdate(0);
    }

    protected override void CustomUpdate(float dt)
    {
        m_fx_customData = _seed?.FX_CustomData;
        mInstancedGO?.Active = m_fx_customData != null;
    }
}
