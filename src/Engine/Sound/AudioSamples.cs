/*
 * Turns Ogg bytes into 16-bit samples through Raylib, once OggInfo has found every page intact,
 * and hands them out as floats by frame and channel. Null stands for bytes that fail the check or
 * the decoding.
 */
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Decoded sound: 16-bit samples, channels interleaved.</summary>
internal sealed record AudioSamples(short[] Values, int Channels, int Rate)
{
    public static AudioSamples None { get; } = new([], 1, AudioOutput.Rate);

    /// <summary>Sample frames, each with one value for every channel.</summary>
    public int Count => Values.Length / Channels;

    public static unsafe AudioSamples? Decode(byte[] ogg)
    {
        if (!OggInfo.IsWhole(ogg))
            return null;
        RaylibLog.Listen();
        var wave = Raylib.LoadWaveFromMemory(".ogg", ogg);
        if (wave.Data == null)
            return null;
        try
        {
            Raylib.WaveFormat(ref wave, (int)wave.SampleRate, 16, (int)Math.Min(wave.Channels, 2));
            // Copied, because the wave's own memory is freed in the finally block.
            var values = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels)).ToArray();
            return new(values, (int)wave.Channels, (int)wave.SampleRate);
        }
        finally
        {
            Raylib.UnloadWave(wave);
        }
    }

    /// <summary>
    /// A channel past the last one gets the last, so mono sound answers for both sides.
    /// </summary>
    public float At(int moment, int channel) => Values[moment * Channels + Math.Min(channel, Channels - 1)] / 32768f;
}
