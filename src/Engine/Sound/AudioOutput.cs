using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// Mixes everything that plays and hands it to the sound device. Without one the game is silent. The device takes the sound from a buffer
/// of two halves, on a thread that no garbage collection stops; ours fills each half as soon as it has been played.
/// </summary>
public static partial class AudioOutput
{
    internal const int Rate = 44100;

    /// <summary>In sample frames: 20 ms, for which a busy machine or a garbage collection may hold up the mixing.</summary>
    private const int LeastHalf = 896;

    /// <summary>In sample frames. Halves that are longer than the device needs would only delay the sound.</summary>
    private const int HalfStep = 32;

    private const int PollMilliseconds = 4;

    /// <summary>
    /// What PulseAudio and PipeWire hold ready. The library would ask for less, and a busy machine would then leave gaps. For more,
    /// it would lengthen the halves, into which three quarters of this must fit.
    /// </summary>
    private const string DeviceMilliseconds = "24";

    /// <summary>What Raylib leaves of a stream that it plays in the middle.</summary>
    private const float CentreLevel = 0.6875f;

    private static readonly Lock Access = new();
    private static readonly List<AudioVoice> Voices = [];
    private static readonly Limiter Limiter = new();

    private static AudioStream _stream;
    private static Thread? _mixing;

    public static bool IsOpen { get; internal set; }

    public static unsafe void Open()
    {
        if (IsOpen)
            return;
        SilenceAlsa();
        SetDeviceBuffer();
        RaylibLog.Listen();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("[AudioOutput] no sound device, the game is silent");
            return;
        }
        var half = LoadStream();
        Raylib.SetAudioStreamVolume(_stream, 1 / CentreLevel);
        Raylib.PlayAudioStream(_stream);
        IsOpen = true;
        _mixing = new(() => KeepFilled(new float[half * 2])) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        _mixing.Start();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
    }

    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        _mixing?.Join();
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        lock (Access)
            Voices.Clear();
    }

    /// <summary>False without a device.</summary>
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

    /// <summary>
    /// Loads a stream and gives the length of its halves. Raylib tells nobody when it makes them longer than it was asked to, for a device
    /// that takes much at once, and it fills up with silence what is then handed over too short.
    /// </summary>
    private static int LoadStream()
    {
        for (var half = LeastHalf; ; half += HalfStep)
        {
            Raylib.SetAudioStreamBufferSizeDefault(half);
            _stream = Raylib.LoadAudioStream(Rate, 32, 2);
            if (!Takes(half + 1))
                return half;
            Raylib.UnloadAudioStream(_stream);
        }
    }

    /// <summary>Whether each half has room for so many sample frames. If so, they are full of silence now.</summary>
    private static bool Takes(int frames)
    {
        var silence = new float[frames * 2];
        Hand(silence);
        Hand(silence);
        return !Raylib.IsAudioStreamProcessed(_stream);
    }

    private static unsafe void Hand(float[] samples)
    {
        fixed (float* start = samples)
            Raylib.UpdateAudioStream(_stream, start, samples.Length / 2);
    }

    private static void KeepFilled(float[] half)
    {
        while (IsOpen)
        {
            if (!Raylib.IsAudioStreamProcessed(_stream))
            {
                Thread.Sleep(PollMilliseconds);
                continue;
            }
            Refill(half);
            Hand(half);
        }
    }

    private static void Refill(float[] half)
    {
        try
        {
            Mix(half, Stopwatch.GetTimestamp() - Stopwatch.Frequency * half.Length / 2 / Rate);
            Limiter.Process(half);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>The player's own setting holds. What .NET sets in its environment would not reach a native library.</summary>
    private static void SetDeviceBuffer()
    {
        if (OperatingSystem.IsLinux())
            SetVariable("PULSE_LATENCY_MSEC", DeviceMilliseconds, overwrite: 0);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    // ALSA prints a page of complaints where there is no sound card.
    private static unsafe void SilenceAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
