using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Emits and draws particles. Their look is set once; their emission can change at any time.</summary>
public sealed partial class ParticleSystem : EffectRenderer
{
    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds after the start, and how many particles are then emitted at once.</summary>
    public (float Time, int Count)[] Bursts { get; init; } = [];

    /// <summary>Seconds that a particle lives.</summary>
    public FloatRange Lifetime { get; init; } = 1;

    /// <summary>Units a second; below 0 they fly inwards.</summary>
    public FloatRange Speed { get; init; }

    /// <summary>In the object's own axes.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>Degrees by which they may deviate from the direction: 0 for parallel, 180 for all directions.</summary>
    public float Cone { get; init; }

    /// <summary>Particles start on the rim of the cone and of the disc, those of one burst evenly spaced.</summary>
    public bool IsOnRim { get; init; }

    /// <summary>That of the disc, perpendicular to the direction, on which they start.</summary>
    public float Radius { get; init; }

    /// <summary>How far along its own path a particle starts.</summary>
    public FloatRange Start { get; init; }

    /// <summary>Units a second by which they fall faster each second; below 0 they rise.</summary>
    public float Gravity { get; set; }

    /// <summary>Share of its speed that a particle loses in a second, at first.</summary>
    public float Drag { get; set; }

    /// <summary>Degrees a second by which particles orbit the axis through the object along the direction.</summary>
    public float Swirl { get; set; }

    /// <summary>How many times a second, on average, a particle darts off in another direction.</summary>
    public float Darts { get; set; }

    /// <summary>
    /// Share of its speed that a particle keeps when it hits the ground, at height 0 of its space. Null: it falls through.
    /// </summary>
    public float? Bounce { get; set; }

    public FloatRange Size { get; init; } = 1;

    /// <summary>Factor over a particle's life from 0 to 1.</summary>
    public Curve? SizeOverLife { get; init; }

    public Gradient? ColorOverLife { get; init; }

    /// <summary>Degrees counter-clockwise at the start, and how many more each second.</summary>
    public FloatRange Angle { get; set; }
    public FloatRange Spin { get; set; }

    /// <summary>
    /// How many times longer than wide a particle is along its direction, to which its angle is then relative; 0 for those that ignore
    /// their direction.
    /// </summary>
    public float Stretch { get; set; }

    /// <summary>Particles lie flat in the object's horizontal plane instead of facing the viewer.</summary>
    public bool IsFlat { get; init; }

    /// <summary>Particles move with the object. Otherwise they stay where they were emitted.</summary>
    public bool IsLocal { get; init; }

    /// <summary>Seconds before the start.</summary>
    public float Delay { get; init; }

    /// <summary>Seconds for which it emits particles, and after which it starts over if it loops.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    public bool PlaysOnActivation { get; init; } = true;

    /// <summary>Emits its bursts from a particle of this system at each <see cref="TriggerSubEmitter"/>.</summary>
    public ParticleSystem? SubEmitter { get; set; }

    /// <summary>Code that pauses an effect leaves this system running.</summary>
    public bool UsesUnscaledTime { get; init; }

    public float RateFactor { get; set; } = 1;

    /// <summary>No more particles than this live at a time.</summary>
    public int MaxCount { get; set; } = 1000;

    /// <summary>The longest that a particle lives.</summary>
    public float StartLifetime => Lifetime.To;

    /// <summary>If false, it goes on without new particles.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>It has begun and its duration is not over, or it loops.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Everything stands still and stays in view.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>The living particles, oldest first, to be read and written until the frame ends.</summary>
    public Span<Particle> Particles => _particles.Span;

    public override Bounds Bounds
    {
        get
        {
            var min = Object.Position;
            var max = Object.Position;
            foreach (ref readonly var particle in Particles)
            {
                var place = IsLocal ? Object.ToWorld(particle.Position) : particle.Position;
                var reach = new Vector3(particle.Size / 2);
                min = Vector3.Min(min, place - reach);
                max = Vector3.Max(max, place + reach);
            }
            return Bounds.FromCorners(min, max);
        }
    }

    /// <summary>Starts, or resumes after a pause.</summary>
    public void Play()
    {
        if (!IsPlaying && !IsPaused)
        {
            IsPlaying = true;
            _time = -Delay;
            _due = 0;
            _isFresh = true;
        }
        IsPaused = false;
    }

    /// <summary>Starts over without the living particles.</summary>
    public void Restart()
    {
        Stop();
        Clear();
        Play();
    }

    public void Pause() => IsPaused = IsPlaying || _particles.Count > 0;

    /// <summary>Emits no more; living particles fly on.</summary>
    public void Stop() => IsPlaying = IsPaused = false;

    /// <summary>Removes all living particles.</summary>
    public void Clear() => _particles.Count = 0;

    public void TriggerSubEmitter(in Particle particle)
    {
        if (SubEmitter.IsNullOrDestroyed())
            return;
        var place = IsLocal ? Object.ToWorld(particle.Position) : particle.Position;
        foreach (var (_, count) in SubEmitter.Bursts)
            SubEmitter.Emit(count, place, place);
    }

    protected override void OnEnable()
    {
        if (PlaysOnActivation)
            Restart();
    }
}
