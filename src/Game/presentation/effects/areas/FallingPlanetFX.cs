namespace MonsterFive;

/// <summary>Lowers its object with the time of its buff: slowly at first, and onto the bearer at the end.</summary>
public class FallingPlanetFX : LingeringPrefabFX
{
    private const float StartHeight = 3.4f;
    private const float EndHeight = 1.4f;

    /// <summary>The higher, the later and faster the fall.</summary>
    private const float Steepness = 12;

    private BuffControllerBase? _planet;

    protected override void OnPrefabSpawned()
    {
        _planet = mCasterMonsterController!.FindBuff(EffectorId);
        CustomUpdate(0);
    }

    protected override void CustomUpdate(float dt)
    {
        if (_planet == null)
            return;
        var progress = 1 - MathF.Max(0, _planet.LifeTimeRemaining) / _planet.TotalLifetime;
        groundOffset = float.Lerp(StartHeight, EndHeight, MathF.Pow(progress, Steepness));
    }
}
