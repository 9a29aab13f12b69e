using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets a shot that has missed fly on for a moment before it fades.</summary>
public sealed class PassingShot : Component
{
    /// <summary>Seconds until it begins to fade.</summary>
    private const float FlightTime = 0.3f;

    private Vector3 _velocity;
    private float _timeLeft;

    /// <param name="velocity">Units a second.</param>
    public void Begin(Vector3 velocity)
    {
        _velocity = velocity;
        _timeLeft = FlightTime;
    }

    protected override void OnStep()
    {
        Object.Position += _velocity * Clock.FrameTime;
        var wasFlying = _timeLeft > 0;
        _timeLeft -= Clock.FrameTime;
        if (!wasFlying || _timeLeft > 0)
            return;
        if (Object.Get<ParticleVisual>() is { } visual)
            visual.Finish(Object.LocalScale);
        else
            Object.Active = false;
    }

    protected override void OnDisable()
    {
        _velocity = default;
        _timeLeft = 0;
    }
}
