using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leads each spark in a straight line to the target, where it arrives as it dies and sets off the sub-emitter.</summary>
public class ParticleToTarget : Component, IConnectedPrefab
{
    /// <summary>Units behind a monster's centre at which the sparks end.</summary>
    private const float StepBack = 0.5f;

    /// <summary>None: the one on this object.</summary>
    public ParticleSystem? particleSystem;

    /// <summary>The sparks come from the target instead.</summary>
    public bool isReversed;

    private SceneObject? _target;

    public void Initialize(SceneObject origin, SceneObject target) => _target = target;

    protected override void OnLateStep()
    {
        particleSystem ??= Object.Get<ParticleSystem>();
        if (particleSystem == null || _target.IsNullOrDestroyed())
            return;
        var start = particleSystem.Object.Position;
        var end = GetEnd(_target);
        foreach (ref var particle in particleSystem.Particles)
        {
            var lifeLeft = particle.RemainingLifetime / particle.StartLifetime;
            var place = isReversed ? MathX.Lerp(start, end, lifeLeft) : MathX.Lerp(end, start, lifeLeft);
            particle.Position = particleSystem.IsLocal ? particleSystem.Object.ToLocal(place) : place;
            if (particle.RemainingLifetime == 0 && particleSystem.SubEmitter is { Particles.Length: 0 })
                particleSystem.TriggerSubEmitter(particle);
        }
    }

    private static Vector3 GetEnd(SceneObject target) =>
        target.Get<IMonsterView>() is { } view ? view.GetWorldSpaceCenter() - target.Forward * StepBack : target.Position;
}
