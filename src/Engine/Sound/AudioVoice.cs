using System.Diagnostics;

namespace MonsterFive.Engine;

/// <summary>One playback of a clip. The sound thread mixes it; the main thread starts and stops it.</summary>
internal sealed class AudioVoice(AudioSource source, AudioClip clip, float volume, bool mayLoop)
{
    /// <summary>In sample frames: a tenth of a second, in which a stopped sound fades.</summary>
    private const int FadeLength = AudioOutput.Rate / 10;

    private readonly long _begun = Stopwatch.GetTimestamp();
    private volatile bool _stopped;

    /// <summary>Kept until it ends, since a change of scene may unload the clip.</summary>
    private AudioSamples? _samples;

    private double _position;
    private float _heard = float.NaN;

    /// <summary>How loud it was when it was stopped.</summary>
    private float? _fadeStart;

    public string ClipName => clip.Name;

    public bool IsDone { get; private set; }

    private bool Loops => mayLoop && source.Loop;

    /// <summary>Fades it out, so that it ends without a click.</summary>
    public void Stop() => _stopped = true;

    /// <summary>Adds its next samples to interleaved stereo samples.</summary>
    /// <param name="start">The timestamp that the first of them stands for.</param>
    public void MixInto(Span<float> target, long start)
    {
        _samples ??= clip.GetSamples();
        if (_samples is not { } samples)
        {
            IsDone = _stopped;
            return;
        }
        var wanted = _stopped ? GetFadingVolume(target.Length / 2) : source.HeardVolume * volume;
        if (float.IsNaN(_heard))
        {
            _heard = wanted;
            target = target[GetDelay(start, target.Length)..];
        }
        var loops = Loops;
        var speed = Math.Max(0, source.Pitch) * samples.Rate / (double)AudioOutput.Rate;
        var step = (wanted - _heard) / (target.Length / 2);
        for (var i = 0; i < target.Length; i += 2)
        {
            if (_position >= samples.Count)
            {
                if (!loops || samples.Count == 0)
                {
                    IsDone = true;
                    return;
                }
                _position %= samples.Count;
            }
            _heard += step;
            var moment = (int)_position;
            var afterLast = loops ? 0 : moment;
            var next = moment + 1 < samples.Count ? moment + 1 : afterLast;
            var share = (float)(_position - moment);
            target[i] += _heard * MathX.Lerp(samples.At(moment, 0), samples.At(next, 0), share);
            target[i + 1] += _heard * MathX.Lerp(samples.At(moment, 1), samples.At(next, 1), share);
            _position += speed;
        }
        _heard = wanted;
        IsDone = _stopped && _heard == 0;
    }

    /// <summary>Ends it unheard, unless it plays in a loop.</summary>
    public void Skip() => IsDone = _stopped || !Loops;

    /// <summary>The volume after so many more frames.</summary>
    private float GetFadingVolume(int frames)
    {
        if (float.IsNaN(_heard))
            return 0;
        _fadeStart ??= _heard;
        return Math.Max(0, _heard - _fadeStart.Value * frames / FadeLength);
    }

    private int GetDelay(long start, int longest)
    {
        var frames = Math.Max(0, _begun - start) * AudioOutput.Rate / Stopwatch.Frequency;
        return (int)Math.Min(2 * frames, longest);
    }
}
