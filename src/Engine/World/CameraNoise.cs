using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shakes the virtual camera on its object.</summary>
public sealed class CameraNoise : Component
{
    /// <summary>Units to each side, at an amplitude of 1.</summary>
    private const float MaxShift = 0.25f;

    /// <summary>Degrees about each axis, at an amplitude of 1.</summary>
    private const float MaxTilt = 0.6f;

    /// <summary>Oscillations a second at a frequency of 1.</summary>
    private const float Pace = 4;

    private float _time;
    private float _requestedAmplitude;
    private float _requestedFrequency;

    /// <summary>0: the camera stands still.</summary>
    public float Amplitude { get; private set; }

    public float Frequency { get; private set; }

    internal Vector3 Shift => new Vector3(Swing(0), Swing(1), 0) * Amplitude * MaxShift;

    internal Quaternion Tilt
    {
        get
        {
            var angles = new Vector3(Swing(2), Swing(3), Swing(4)) * Amplitude * float.DegreesToRadians(MaxTilt);
            return Quaternion.CreateFromYawPitchRoll(angles.X, angles.Y, angles.Z);
        }
    }

    /// <summary>Asks for a shake in this frame. Of several requests the strongest counts.</summary>
    public void Shake(float amplitude, float frequency)
    {
        if (amplitude <= _requestedAmplitude)
            return;
        _requestedAmplitude = amplitude;
        _requestedFrequency = frequency;
    }

    protected override void OnLateStep()
    {
        Amplitude = _requestedAmplitude;
        Frequency = _requestedFrequency;
        _requestedAmplitude = 0;
        _requestedFrequency = 0;
        _time += Clock.FrameTime * Frequency * Pace;
    }

    /// <summary>From −1 to 1: two sine waves whose sum never repeats.</summary>
    private float Swing(int axis)
    {
        var turns = _time * MathF.Tau;
        return 0.6f * MathF.Sin(turns * (0.83f + axis * 0.11f) + axis * 2.1f)
            + 0.4f * MathF.Sin(turns * (1.57f + axis * 0.17f) + axis * 4.7f);
    }
}
