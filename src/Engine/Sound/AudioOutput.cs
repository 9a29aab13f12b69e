using System.Diagnostics;

namespace MonsterFive.Engine;

/// <summary>
/// Mixes everything that plays and hands it to the sound device, on a thread of its own. Without a device the game is silent until there
/// is one.
/// </summary>
public static class AudioOutput
{
    internal const int Rate = 44100;

    private const int RetryMilliseconds = 1000;

    /// <summary>Milliseconds. A sound server that hangs must not keep the game from closing.</summary>
    private const int CloseTimeout = 500;

    private static readonly Lock Access = new();
    private static readonly List<AudioVoice> Voices = [];
    private static readonly Limiter Limiter = new();
    private static readonly ManualResetEventSlim Closing = new();

    private static Thread? _mixing;

    public static bool IsOpen { get; internal set; }

    public static bool HasDevice { get; private set; }

    public static void Open()
    {
        if (IsOpen)
            return;
        // The former thread may still wait for a sound server that hangs.
        _mixing?.Join();
        IsOpen = true;
        Closing.Reset();
        _mixing = new(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        _mixing.Start();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Closing.Set();
        _mixing?.Join(CloseTimeout);
        lock (Access)
            Voices.Clear();
    }

    /// <summary>False in a program that plays no sound.</summary>
    internal static bool Add(AudioVoice voice)
    {
        if (!IsOpen)
            return false;
        lock (Access)
            Voices.Add(voice);
        return true;
    }

    /// <summary>The names of the clips that are heard now.</summary>
    internal static string[] GetPlaying()
    {
        lock (Access)
            return [.. Voices.Select(static voice => voice.ClipName)];
    }

    /// <summary>Fills interleaved stereo samples, which may be louder than a device can play.</summary>
    /// <param name="start">
    /// The timestamp that the first sample stands for. What began later is heard so much later, or a quick row of sounds would lose its
    /// rhythm. Left out, everything begins at once.
    /// </param>
    internal static void Mix(Span<float> target, long start = long.MaxValue)
    {
        target.Clear();
        lock (Access)
        {
            foreach (var voice in Voices)
                voice.MixInto(target, start);
            Voices.RemoveAll(static voice => voice.IsDone);
        }
    }

    private static void Run()
    {
        for (var isFirst = true; IsOpen; isFirst = false)
        {
            var start = Stopwatch.GetTimestamp();
            using (var device = OpenDevice(isFirst))
            {
                SkipAfterStandstill(start);
                if (device != null)
                    Feed(device);
                else if (isFirst)
                    Log.Warning("[AudioOutput] no sound device, the game is silent");
            }
            Closing.Wait(RetryMilliseconds);
            SkipUnheard();
        }
    }

    private static ISoundDevice? OpenDevice(bool isFirst)
    {
        if (PulseDevice.TryOpen(out var hasTimedOut) is { } device)
            return device;
        // On Linux, Raylib would take the sound card from a server that is just starting anew, and never leave one that was only slow.
        return (isFirst && !hasTimedOut) || !OperatingSystem.IsLinux() ? RaylibDevice.TryOpen() : null;
    }

    /// <summary>Returns when the device is gone.</summary>
    private static void Feed(ISoundDevice device)
    {
        HasDevice = true;
        var samples = new float[device.Portion * 2];
        while (IsOpen)
        {
            Refill(samples);
            var start = Stopwatch.GetTimestamp();
            if (!device.TryPlay(samples))
                break;
            SkipAfterStandstill(start);
        }
        HasDevice = false;
    }

    /// <summary>A sound server may let the game wait for a while, when it is opened or later.</summary>
    private static void SkipAfterStandstill(long start)
    {
        if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > RetryMilliseconds)
            SkipUnheard();
    }

    /// <summary>Drops what began while nothing could be heard, or all of it would be heard at once. What plays in a loop goes on.</summary>
    internal static void SkipUnheard()
    {
        lock (Access)
        {
            foreach (var voice in Voices)
                voice.Skip();
            Voices.RemoveAll(static voice => voice.IsDone);
        }
    }

    private static void Refill(float[] samples)
    {
        try
        {
            Mix(samples, Stopwatch.GetTimestamp() - Stopwatch.Frequency * samples.Length / 2 / Rate);
            Limiter.Process(samples);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
