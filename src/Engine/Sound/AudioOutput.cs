using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// Mixes everything that plays and hands it to the sound device, on the device's own thread. Without one the game is silent.
/// </summary>
public static partial class AudioOutput
{
    internal const int Rate = 44100;

    /// <summary>What Raylib leaves of a stream that it plays in the middle.</summary>
    private const float CentreLevel = 0.6875f;

    private const string DeviceBufferVariable = "PULSE_LATENCY_MSEC";

    /// <summary>
    /// What PulseAudio and PipeWire hold ready, in milliseconds. The first lets a click be heard at once. Where it keeps running out, as on
    /// a busy machine, the next one follows.
    /// </summary>
    private static readonly int[] DeviceBuffers = [28, 60, 100];

    /// <summary>Held while the device is opened or closed.</summary>
    private static readonly Lock DeviceAccess = new();

    private static readonly Lock Access = new();
    private static readonly List<AudioVoice> Voices = [];
    private static readonly Limiter Limiter = new();

    private static AudioStream _stream;
    private static DeviceClock _clock;
    private static int _bufferIndex;

    public static bool IsOpen { get; internal set; }

    /// <summary>The player's own choice of a buffer holds.</summary>
    private static bool MayChooseBuffer => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(DeviceBufferVariable) == null;

    public static void Open()
    {
        if (IsOpen)
            return;
        SilenceAlsa();
        RaylibLog.Listen();
        IsOpen = OpenDevice();
        if (IsOpen)
            AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
        else
            Log.Warning("[AudioOutput] no sound device, the game is silent");
    }

    public static void Close()
    {
        lock (DeviceAccess)
        {
            if (!IsOpen)
                return;
            IsOpen = false;
            CloseDevice();
        }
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

    private static unsafe bool OpenDevice()
    {
        var buffer = DeviceBuffers[_bufferIndex];
        // What .NET sets in its environment would not reach a native library.
        if (MayChooseBuffer)
            SetVariable(DeviceBufferVariable, $"{buffer}", overwrite: 1);
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        _clock = new(buffer);
        _stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.SetAudioStreamVolume(_stream, 1 / CentreLevel);
        Raylib.PlayAudioStream(_stream);
        return true;
    }

    private static void CloseDevice()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Fill(void* samples, uint frames)
    {
        try
        {
            var target = new Span<float>(samples, (int)frames * 2);
            Mix(target, _clock.Advance(Stopwatch.GetTimestamp(), (int)frames));
            Limiter.Process(target);
            if (_clock.KeepsRunningDry && _bufferIndex < DeviceBuffers.Length - 1 && MayChooseBuffer)
                LengthenBuffer();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    private static void LengthenBuffer()
    {
        _bufferIndex++;
        _clock = new(DeviceBuffers[_bufferIndex]);
        Log.Info("[AudioOutput] the sound device keeps running dry, so it gets {0} ms ready", DeviceBuffers[_bufferIndex]);
        Task.Run(Reopen);
    }

    /// <summary>What plays goes on.</summary>
    private static void Reopen()
    {
        lock (DeviceAccess)
        {
            if (!IsOpen)
                return;
            CloseDevice();
            IsOpen = OpenDevice();
        }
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
