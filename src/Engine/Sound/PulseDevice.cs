using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>
/// A stream to PulseAudio or PipeWire. Raylib could play there too, but it never notices that the server has ended, waits for it for ever
/// when it is closed, and loses memory whenever it finds none.
/// </summary>
internal sealed unsafe partial class PulseDevice : ISoundDevice
{
    private const string Library = "libpulse-simple.so.0";

    /// <summary>Of sound that the server holds ready. PULSE_LATENCY_MSEC in the player's environment goes before it.</summary>
    private const int BufferMilliseconds = 66;

    private const int BytesPerFrame = 2 * sizeof(float);
    private const int PlaybackDirection = 1;
    private const int FloatFormat = 5;
    private const int TimeoutError = 8;

    /// <summary>Leaves a number to the server.</summary>
    private const uint Default = uint.MaxValue;

    private readonly nint _stream;

    private PulseDevice(nint stream) => _stream = stream;

    /// <summary>20 ms.</summary>
    public int Portion => AudioOutput.Rate / 50;

    /// <param name="hasTimedOut">There is a server, but it has not answered for 30 seconds.</param>
    public static PulseDevice? TryOpen(out bool hasTimedOut)
    {
        hasTimedOut = false;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _))
            return null;
        var format = new SampleFormat(FloatFormat, AudioOutput.Rate, Channels: 2);
        var buffer = new BufferSizes(Default, BufferMilliseconds * AudioOutput.Rate / 1000 * BytesPerFrame, Default, Default, Default);
        var stream = Open(null, Application.Identifier, PlaybackDirection, null, "Game", &format, 0, &buffer, out var error);
        hasTimedOut = stream == 0 && error == TimeoutError;
        return stream == 0 ? null : new(stream);
    }

    public bool TryPlay(float[] samples)
    {
        fixed (float* start = samples)
            return Write(_stream, start, (nuint)samples.Length * sizeof(float), 0) >= 0;
    }

    public void Dispose() => Free(_stream);

    [LibraryImport(Library, EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(
        string? server, string program, int direction, string? device, string name, SampleFormat* format, nint channels,
        BufferSizes* buffer, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_write")]
    private static partial int Write(nint stream, void* data, nuint bytes, nint error);

    [LibraryImport(Library, EntryPoint = "pa_simple_free")]
    private static partial void Free(nint stream);

    private readonly record struct SampleFormat(int Format, uint Rate, byte Channels);

    /// <summary>In bytes.</summary>
    private readonly record struct BufferSizes(uint Longest, uint Wanted, uint BeforeStart, uint LeastRequest, uint Recorded);
}
