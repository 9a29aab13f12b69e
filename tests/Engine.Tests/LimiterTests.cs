/*
 * Sends four seconds of made-up stereo sound through a Limiter in the constructor, in blocks as a
 * player would, and compares input and output. _sound stays the untouched input and _heard holds
 * the result; samples alternate left and right, with the right at half the left.
 */
namespace MonsterFive.Engine.Tests;

public sealed class LimiterTests
{
    private const int Second = AudioOutput.Rate;

    /// <summary>A sound of two tones, with a quiet second, one that is far too loud, and two quiet ones.</summary>
    private readonly float[] _sound = new float[2 * 4 * Second];

    private readonly float[] _heard;

    public LimiterTests()
    {
        for (var frame = 0; frame < _sound.Length / 2; frame++)
        {
            // Two sines add up to nearly 2, so the peaks reach about 6 in the loud second and 0.6
            // elsewhere.
            var volume = frame / Second == 1 ? 3 : 0.3f;
            _sound[2 * frame] = volume * (MathF.Sin(frame * 0.02f) + MathF.Sin(frame * 0.31f));
            _sound[2 * frame + 1] = _sound[2 * frame] / 2;
        }
        _heard = [.. _sound];
        var limiter = new Limiter();
        foreach (var buffer in _heard.Chunk(2 * 441).Select((samples, index) => (samples, index)))
        {
            limiter.Process(buffer.samples);
            // Chunk hands out copies, so the processed block has to be written back.
            buffer.samples.CopyTo(_heard, buffer.index * 2 * 441);
        }
    }

    [Fact]
    public void LoudSoundStaysUnderTheCeilingAndKeepsItsShape()
    {
        Assert.Equal(Limiter.Ceiling, _heard.Max(Math.Abs), 1e-5);
        for (var frame = 1; frame < _heard.Length / 2; frame++)
        {
            var (before, now) = (_heard[2 * frame - 2], _heard[2 * frame]);
            // Two equal neighbours this high would mean that peaks were cut off instead of turned
            // down.
            Assert.False(before == now && Math.Abs(now) > 0.7, $"flat top at {frame}");
            Assert.Equal(now / 2, _heard[2 * frame + 1], 1e-6);
        }
    }

    [Fact]
    public void QuietSoundComesOutAsItWentIn()
    {
        // The output lags by LookAhead frames of two samples each, so both comparisons shift by
        // that much. The first stops where the loud second enters the limiter, the second begins
        // at 3.5 seconds, when the volume has to be back.
        const int Delay = 2 * Limiter.LookAhead;
        const int LoudStart = 2 * (Second - Limiter.LookAhead);
        const int Recovered = 2 * 7 * Second / 2;

        Assert.Equal(_sound[..LoudStart], _heard[Delay..(LoudStart + Delay)]);
        Assert.Equal(_sound[Recovered..^Delay], _heard[(Recovered + Delay)..]);
    }
}
