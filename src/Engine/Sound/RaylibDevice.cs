using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// The device that Raylib finds. It takes the sound from a buffer of two halves, on a thread that no garbage collection stops; ours fills
/// each half as soon as it has been played.
/// </summary>
internal sealed class RaylibDevice : ISoundDevice
{
    /// <summary>In sample frames: 20 ms, for which a busy machine or a garbage collection may hold up the mixing.</summary>
    private const int LeastHalf = 896;

    /// <summary>In sample frames. Halves that are longer than the device needs would only delay the sound.</summary>
    private const int HalfStep = 32;

    private const int PollMilliseconds = 4;

    /// <summary>Two seconds. Raylib does not tell when a device stops for good.</summary>
    private const int MaxPolls = 500;

    /// <summary>What Raylib leaves of a stream that it plays in the middle.</summary>
    private const float CentreLevel = 0.6875f;

    private AudioStream _stream;

    private RaylibDevice()
    {
        Portion = LoadStream();
        Raylib.SetAudioStreamVolume(_stream, 1 / CentreLevel);
        Raylib.PlayAudioStream(_stream);
        WaitForRoom();
    }

    public int Portion { get; }

    public static RaylibDevice? TryOpen()
    {
        // Without ALSA's library, Raylib would play to nobody and call that a device.
        if (OperatingSystem.IsLinux() && !TrySilenceAlsa())
            return null;
        RaylibLog.Listen();
        Raylib.InitAudioDevice();
        return Raylib.IsAudioDeviceReady() ? new() : null;
    }

    public bool TryPlay(float[] samples)
    {
        Hand(samples);
        return WaitForRoom();
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>
    /// Loads a stream and gives the length of its halves. Raylib tells nobody when it makes them longer than it was asked to, for a device
    /// that takes much at once, and it fills up with silence what is then handed over too short.
    /// </summary>
    private int LoadStream()
    {
        for (var half = LeastHalf; ; half += HalfStep)
        {
            Raylib.SetAudioStreamBufferSizeDefault(half);
            _stream = Raylib.LoadAudioStream(AudioOutput.Rate, 32, 2);
            if (!Takes(half + 1))
                return half;
            Raylib.UnloadAudioStream(_stream);
        }
    }

    /// <summary>Whether each half has room for so many sample frames. If so, they are full of silence now.</summary>
    private bool Takes(int frames)
    {
        var silence = new float[frames * 2];
        Hand(silence);
        Hand(silence);
        return !Raylib.IsAudioStreamProcessed(_stream);
    }

    /// <summary>False if it waits in vain.</summary>
    private bool WaitForRoom()
    {
        for (var polls = 0; !Raylib.IsAudioStreamProcessed(_stream); polls++)
        {
            if (polls == MaxPolls)
                return false;
            Thread.Sleep(PollMilliseconds);
        }
        return true;
    }

    private unsafe void Hand(float[] samples)
    {
        fixed (float* start = samples)
            Raylib.UpdateAudioStream(_stream, start, samples.Length / 2);
    }

    /// <summary>ALSA prints a page of complaints where there is no sound card.</summary>
    /// <returns>False where there is no ALSA.</returns>
    private static unsafe bool TrySilenceAlsa()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var library))
            return false;
        if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
