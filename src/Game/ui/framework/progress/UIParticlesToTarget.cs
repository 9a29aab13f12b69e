using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Attracts the particles of the local system on its object to a point, and raises an event when the first one arrives.</summary>
public sealed partial class UIParticlesToTarget : UIComponent
{
    /// <summary>A particle has arrived when its squared distance is this share of the emitter's.</summary>
    private const float ArrivalRatio = 0.05f;

    /// <summary>By a particle's squared distance from the target, as a share of the emitter's.</summary>
    public required Gradient colorOverDistanceSqr;

    /// <summary>Units a second, by a particle's age from 0 to 1.</summary>
    public required Curve speed;

    private ParticleSystem? _particleSystem;
    private Vector3 _targetPosWorldSpace;
    private bool _triggered;

    /// <summary>Once after each <see cref="Initialize"/>.</summary>
    public GameEvent onParticleArrived { get; } = new();

    public void Initialize(Vector3 targetPos)
    {
        _targetPosWorldSpace = targetPos;
        _triggered = false;
    }

    public void ClearEvents() => onParticleArrived.RemoveAll();

    protected override void OnLateStep()
    {
        _particleSystem ??= Object.Get<ParticleSystem>()!;
        var target = Object.ToLocal(_targetPosWorldSpace);
        var wholeWay = target.LengthSquared();
        var hasArrived = false;
        foreach (ref var particle in _particleSystem.Particles)
        {
            var ratio = wholeWay > 0 ? Vector3.DistanceSquared(particle.Position, target) / wholeWay : 0;
            var age = 1 - particle.RemainingLifetime / _particleSystem.StartLifetime;
            hasArrived |= ratio <= ArrivalRatio;
            particle.Color = colorOverDistanceSqr.Evaluate(ratio);
            particle.Position = MathX.MoveTowards(particle.Position, target, speed.Evaluate(age) * Clock.FrameTime);
        }
        if (!hasArrived || _triggered)
            return;
        _triggered = true;
        onParticleArrived.Raise();
    }
}
