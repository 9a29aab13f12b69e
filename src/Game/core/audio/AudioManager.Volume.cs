using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player's volumes, and fades. A fade of the music ends the one before it.</summary>
public sealed partial class AudioManager
{
    private const int FullVolume = 100;
    private const int MuteDecibels = -100;
    private const float MaxFadeOutTime = 1;
    private const float FadeInTime = 2;

    private const string MusicParameter = nameof(AudioChannel.Music) + "Volume";

    private Routine? _musicFade;

    /// <summary>Decibels that a twentieth of the whole volume adds.</summary>
    private int Slope => -lowestDeciblesBeforeMute / 5;

    /// <summary>Applies the stored volumes.</summary>
    public void OnStart()
    {
        foreach (var channel in Enum.GetValues<AudioChannel>())
            SetVolume(channel, Preferences.GetInt(ParameterOf(channel), FullVolume));
    }

    /// <summary>Sets and stores a volume from 0 to 100.</summary>
    public void SetVolume(AudioChannel channel, int volume)
    {
        if (_masterMixer.SetLevel(ParameterOf(channel), volume == 0 ? MuteDecibels : lowestDeciblesBeforeMute + Slope * volume / 20))
            Preferences.SetInt(ParameterOf(channel), volume);
    }

    /// <summary>Brings the music to the player's volume.</summary>
    public void FadeInMusic(float t) => FadeMusic(BlendMusic(_masterMixer.GetLevel(MusicParameter), PlayersMusicLevel, t));

    /// <summary>Lowers the music for some seconds.</summary>
    public void FadeOutMusic(float t, int minVol = -80, bool autoFadeIn = true) => FadeMusic(DuckMusic(t, minVol, autoFadeIn));

    public void FadeOutAudioSource(AudioSource source, float time)
    {
        StartRoutine(FadeOut());

        IEnumerator FadeOut()
        {
            var initial = source.Volume;
            yield return CountDown(time, left => source.Volume = initial * left);
            source.Stop();
        }
    }

    private static string ParameterOf(AudioChannel channel) => channel + "Volume";

    /// <summary>Gives the share of the time that is left, from 1 down to just above 0, once a frame.</summary>
    private static IEnumerator CountDown(float seconds, Action<float> step)
    {
        for (var left = seconds; left > 0; left -= Clock.FrameTime)
        {
            step(left / seconds);
            yield return null;
        }
    }

    private void FadeMusic(IEnumerator fade)
    {
        _musicFade?.Stop();
        _musicFade = StartRoutine(fade);
    }

    private float PlayersMusicLevel() => ToDecibels(Preferences.GetInt(MusicParameter));

    /// <summary>The player may turn the music down during a fade, which then never exceeds that.</summary>
    private void SetFadeLevel(float decibels) => _masterMixer.SetLevel(MusicParameter, Math.Min(decibels, PlayersMusicLevel()));

    private float ToDecibels(int volume) => volume == 0 ? MuteDecibels : lowestDeciblesBeforeMute + volume * Slope / 20f;

    /// <param name="to">Asked again each frame, since the player may choose another volume meanwhile.</param>
    private IEnumerator BlendMusic(float from, Func<float> to, float seconds)
    {
        yield return CountDown(seconds, left => SetFadeLevel(MathX.Lerp(to(), from, left)));
        SetFadeLevel(to());
    }

    private IEnumerator DuckMusic(float seconds, int volume, bool fadeInAgain)
    {
        var minimum = Math.Min(ToDecibels(volume), PlayersMusicLevel());
        var fadeTime = Math.Min(seconds, MaxFadeOutTime);
        yield return BlendMusic(_masterMixer.GetLevel(MusicParameter), () => minimum, fadeTime);
        yield return CountDown(seconds - fadeTime, _ => SetFadeLevel(minimum));
        if (fadeInAgain)
            yield return BlendMusic(minimum, PlayersMusicLevel, FadeInTime);
    }
}
