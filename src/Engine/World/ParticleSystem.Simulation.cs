using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Emitting, moving and removing particles.</summary>
public sealed partial class ParticleSystem : ISimulated
{
    private Buffer<Particle> _particles = new(16);

    /// <summary>Seconds since the start; below 0 until the delay is over.</summary>
    private float _time;

    /// <summary>The fraction of the next particle that the rate has accumulated.</summary>
    private float _due;
    private bool _isFresh;
    private Vector3 _formerPlace;

    void ISimulated.Simulate(float seconds)
    {
        if (IsPaused)
            return;
        Age(seconds);
        if (Swirl != 0)
            Turn(Swirl * seconds);
        if (IsPlaying)
            EmitDue(seconds);
    }

    private void Age(float seconds)
    {
        var kept = 0;
        var slowness = 1 / (1 + Drag * seconds);
        var fall = Vector3.UnitY * (Gravity * seconds);
        if (IsLocal && Gravity != 0)
            fall = Vector3.Transform(fall, Quaternion.Conjugate(Object.Rotation));
        var particles = _particles.Span;
        for (var i = 0; i < particles.Length; i++)
        {
            ref var particle = ref particles[i];
            if (particle.RemainingLifetime <= 0)
                continue;
            particle.RemainingLifetime = Math.Max(particle.RemainingLifetime - seconds, 0);
            particle.Velocity = (particle.Velocity - fall) * slowness;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (Darts > 0 && Random.Shared.NextSingle() < Darts * seconds)
            {
                var heading = MathX.Normalize(MathX.Normalize(particle.Velocity) / 2 + MathX.RandomOnSphere());
                particle.Velocity = heading * particle.Velocity.Length();
            }
            if (Bounce is { } share)
                BounceOffFloor(ref particle, share);
            particles[kept++] = particle;
        }
        _particles.Count = kept;
    }

    private static void BounceOffFloor(ref Particle particle, float share)
    {
        var restingHeight = particle.Size / 4;
        if (particle.Position.Y >= restingHeight || particle.Velocity.Y >= 0)
            return;
        particle.Position.Y = restingHeight;
        particle.Velocity *= new Vector3(share, -share, share);
        particle.Spin *= share;
    }

    private void Turn(float degrees)
    {
        var centre = IsLocal ? Vector3.Zero : Object.Position;
        var turn = MathX.AngleAxis(degrees, IsLocal ? Direction : Vector3.Transform(Direction, Object.Rotation));
        foreach (ref var particle in _particles.Span)
        {
            particle.Position = centre + Vector3.Transform(particle.Position - centre, turn);
            particle.Velocity = Vector3.Transform(particle.Velocity, turn);
        }
    }

    private void EmitDue(float seconds)
    {
        var place = Object.Position;
        if (_isFresh)
            _formerPlace = place;
        _isFresh = false;
        var from = _time;
        _time += seconds;
        EmitBetween(from, Math.Min(_time, Duration), place);
        if (_time >= Duration && Loops)
        {
            _time %= Duration;
            EmitBetween(0, _time, place);
        }
        else if (_time >= Duration)
            IsPlaying = false;
        _formerPlace = place;
    }

    private void EmitBetween(float from, float to, Vector3 place)
    {
        if (!Emits || to <= 0)
            return;
        foreach (var (time, count) in Bursts)
        {
            if (time >= from && time < to)
                Emit(count, place, place);
        }
        _due += (to - Math.Max(from, 0)) * Rate * RateFactor;
        var due = (int)_due;
        _due -= due;
        Emit(due, _formerPlace, place);
    }

    /// <summary>Spreads new particles evenly along the path that the object has moved.</summary>
    private void Emit(int count, Vector3 from, Vector3 to)
    {
        count = Math.Min(count, MaxCount - _particles.Count);
        if (count <= 0)
            return;
        var turn = IsLocal ? Quaternion.Identity : Object.Rotation;
        var scale = IsLocal ? 1 : Object.WorldScale.X;
        var direction = MathX.Normalize(Direction);
        var aside = MathX.Normalize(Vector3.Cross(direction, MathF.Abs(direction.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var across = Vector3.Cross(direction, aside);
        var particles = _particles.Grow(count);
        var firstRound = Random.Shared.NextSingle();
        for (var i = 0; i < count; i++)
        {
            var share = IsOnRim ? 1 : Random.Shared.NextSingle();
            var round = (IsOnRim ? firstRound + (float)i / count : Random.Shared.NextSingle()) * MathF.Tau;
            var outwards = aside * MathF.Cos(round) + across * MathF.Sin(round);
            var along = 1 - share * (1 - MathF.Cos(float.DegreesToRadians(Cone)));
            var heading = direction * along + outwards * MathF.Sqrt(Math.Max(1 - along * along, 0));
            var start = outwards * (Radius * MathF.Sqrt(share)) + heading * Start.Choose();
            var lifetime = Lifetime.Choose();
            particles[i] = new()
            {
                Position = (IsLocal ? Vector3.Zero : Vector3.Lerp(from, to, (i + 1f) / count)) + Vector3.Transform(start, turn) * scale,
                Velocity = Vector3.Transform(heading, turn) * (Speed.Choose() * scale),
                Color = Color.White,
                RemainingLifetime = lifetime,
                StartLifetime = lifetime,
                Size = Size.Choose() * scale,
                Angle = Angle.Choose(),
                Spin = Spin.Choose(),
            };
        }
    }
}
