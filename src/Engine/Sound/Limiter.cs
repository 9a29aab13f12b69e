namespace MonsterFive.Engine;

/// <summary>
/// Keeps stereo sound under a ceiling without cutting its tops off: it looks a few milliseconds ahead and turns down before a peak.
/// What stays under the ceiling comes out as it went in, only later.
/// </summary>
internal sealed class Limiter
{
    /// <summary>-1.5 dB. The curve between two samples, which the listener's device draws, may rise a little above them.</summary>
    public const float Ceiling = 0.841f;

    /// <summary>In sample frames: 5 ms.</summary>
    public const int LookAhead = AudioOutput.Rate / 200;

    /// <summary>What is left of a reduction after one sample frame. After a tenth of a second, it is a third.</summary>
    private const float Release = 1 - 10f / AudioOutput.Rate;

    private const float LeastReduction = 1e-6f;

    private readonly (float Left, float Right)[] _waiting = new (float, float)[LookAhead];

    /// <summary>For each waiting frame, the share of it that is taken away.</summary>
    private readonly float[] _reductions = new float[LookAhead];

    private int _place;
    private float _lastReduction;

    /// <summary>How many frames the last reduction stays as it is, so that low notes keep their shape too.</summary>
    private int _heldFrames;

    /// <summary>Replaces interleaved samples by limited ones, which come from <see cref="LookAhead"/> frames before.</summary>
    public void Process(Span<float> samples)
    {
        for (var i = 0; i < samples.Length; i += 2)
        {
            var (left, right) = _waiting[_place];
            var reduction = _reductions[_place];
            Take(samples[i], samples[i + 1]);
            samples[i] = left - left * reduction;
            samples[i + 1] = right - right * reduction;
        }
    }

    private void Take(float left, float right)
    {
        var peak = Math.Max(Math.Abs(left), Math.Abs(right));
        var needed = peak > Ceiling ? 1 - Ceiling / peak : 0;
        var fading = Fade();
        _lastReduction = Math.Max(needed, fading);
        _waiting[_place] = (left, right);
        _reductions[_place] = _lastReduction;
        if (needed > fading)
        {
            _heldFrames = LookAhead;
            LeadUpTo(needed);
        }
        _place = (_place + 1) % LookAhead;
    }

    private float Fade()
    {
        if (_heldFrames == 0)
            return _lastReduction < LeastReduction ? 0 : _lastReduction * Release;
        _heldFrames--;
        return _lastReduction;
    }

    /// <summary>
    /// Turns the frames before the newest one down: less and less at first, then as much as that one, so that its wave keeps its shape.
    /// </summary>
    private void LeadUpTo(float reduction)
    {
        for (var before = 1; before < LookAhead; before++)
        {
            ref var earlier = ref _reductions[(_place - before + LookAhead) % LookAhead];
            var wanted = reduction * Math.Min(1, 2f * (LookAhead - before) / LookAhead);
            if (earlier >= wanted)
                return;
            earlier = wanted;
        }
    }
}
