using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Mixes everything that plays and hands it to the sound device. Without one the game is silent.</summary>
public static class AudioOutput
{
    internal const int Rate = 44100;

    /// <summary>What Raylib leaves of a stream that it plays in the middle.</summary>
    private const float CentreLevel = 0.6875f;

    private static readonly Lock Access = new();
    private static readonly List<AudioVoice> Voices = [];
    private static readonly Limiter Limiter = new();

    private static AudioStream _stream;

    public static bool IsOpen { get; internal set; }

    public static unsafe void Open()
    {
        if (IsOpen)
            return;
        SilenceAlsa();
        RaylibLog.Listen();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("[AudioOutput] no sound device, the game is silent");
            return;
        }
        _stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamVolume(_stream, 1 / CentreLevel);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        IsOpen = true;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
    }

    /// <summary>Must come before the end of the process, since the device calls back on its own thread.</summary>
    public static void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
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

    /// <summary>Fills interleaved stereo samples, which may be louder than a device can play.</summary>
    internal static void Mix(Span<float> target)
    {
        target.Clear();
        lock (Access)
        {
            foreach (var voice in Voices)
                voice.MixInto(target);
            Voices.RemoveAll(static voice => voice.IsDone);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Fill(void* buffer, uint moments)
    {
        try
        {
            var samples = new Span<float>(buffer, (int)moments * 2);
            Mix(samples);
            Limiter.Process(samples);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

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
