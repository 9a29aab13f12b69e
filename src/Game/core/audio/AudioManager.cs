/*
 * Plays clips, found by name or handed in, through sources routed to one mixer whose channels
 * carry the volumes and fades. Overloads that take a name resolve it with Find and pass the clip
 * on; Place then makes a scene object for it, and CreatePlaySource attaches a source and starts
 * it. Expire schedules the removal of what Play made, while loops run until the caller ends them.
 * PlayOneShot leaves this path and uses one shared source. Initialize has to fill the clip table
 * before any name can be found.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays the game's sounds and music by name, and keeps the player's three volumes.</summary>
public sealed partial class AudioManager : SingletonAsset<AudioManager>
{
    /// <summary>The level of volume 1; volume 0 is silence.</summary>
    public int lowestDeciblesBeforeMute = -20;

    private const float MinLifetime = 1;
    private const float LifetimeFactor = 1.5f;

    private readonly AudioMixer _masterMixer = new();
    private AudioData _staticAudioData = new();
    private AudioSource? _oneShotSource;

    /// <summary>
    /// The member names are data: with "Volume" appended they become both the mixer parameter and
    /// the preference key, so renaming one loses the player's stored volume.
    /// </summary>
    public enum AudioChannel
    {
        Master,
        Sound,
        Music,
    }

    public AudioGroup masterGroup => _masterMixer.Master;

    public AudioGroup musicGroup => _masterMixer.Music;

    public AudioGroup soundGroup => _masterMixer.Sound;

    /// <summary>
    /// Keeps the new object across scene loads, since its source serves every scene. Run at
    /// initialization, and again by PlayOneShot when the source is gone.
    /// </summary>
    public void InitOneShotShource()
    {
        _oneShotSource = new() { Group = soundGroup };
        Scenes.Keep(Scenes.Add(new SceneObject("OneShotSource") { Components = [_oneShotSource] }));
    }

    /// <summary>Plays a named clip from a place, by default from the scene's first canvas.</summary>
    /// <param name="fadeOutMusic">Lowers the music while the clip plays.</param>
    public AudioSource? Play(string clipName, SceneObject? emitter = null, float volume = 1, float pitch = 1, bool fadeOutMusic = false) =>
        Find(clipName, fadeOutMusic) is { } clip ? Play(clip, emitter, volume, pitch) : null;

    /// <param name="oneShot">The source's own clip stays free for something else.</param>
    public AudioSource Play(
        AudioClip? clip, SceneObject? emitter = null, float volume = 1, float pitch = 1, string objectName = "", bool oneShot = false) =>
        Expire(CreatePlaySource(clip, Place(clip, emitter, objectName), volume, pitch, soundGroup, oneShot: oneShot));

    public AudioSource? Play(string clipName, Vector3 point, float volume = 1, float pitch = 1, bool fadeOutMusic = false) =>
        Find(clipName, fadeOutMusic) is { } clip ? Play(clip, point, volume, pitch) : null;

    public AudioSource Play(AudioClip? clip, Vector3 point, float volume = 1, float pitch = 1) =>
        Expire(CreatePlaySource(clip, Place(clip, point), volume, pitch, soundGroup));

    /// <summary>Plays a named clip once, on the source that all such clips share. So emitter and pitch have no effect.</summary>
    public void PlayOneShot(string clipName, SceneObject? emitter = null, float volume = 1, float pitch = 1, bool fadeOutMusic = false)
    {
        if (Find(clipName, fadeOutMusic) is not { } clip)
            return;
        // Even a kept object can be destroyed, so the source is checked before each use and made
        // anew if needed.
        if (_oneShotSource.IsNullOrDestroyed())
            InitOneShotShource();
        _oneShotSource!.PlayOnce(clip, volume);
    }

    /// <summary>Plays a named clip in a loop. The caller ends the source.</summary>
    public AudioSource? PlayLoop(string clipName, SceneObject? emitter = null, float volume = 1, float pitch = 1, bool music = true) =>
        Find(clipName) is { } clip ? PlayLoop(clip, emitter, volume, pitch, music) : null;

    /// <summary>
    /// Does not go through Expire, which would cut the loop off after one and a half clip lengths.
    /// The music flag picks the group, and so whether music fades also lower this loop.
    /// </summary>
    public AudioSource PlayLoop(AudioClip clip, SceneObject? emitter = null, float volume = 1, float pitch = 1, bool music = true) =>
        CreatePlaySource(clip, Place(clip, emitter), volume, pitch, music ? musicGroup : soundGroup, loop: true);

    public AudioSource? PlayLoop(string clipName, Vector3 point, float volume = 1, float pitch = 1, bool music = true) =>
        Find(clipName) is { } clip ? PlayLoop(clip, point, volume, pitch, music) : null;

    public AudioSource PlayLoop(AudioClip clip, Vector3 point, float volume = 1, float pitch = 1, bool music = true) =>
        CreatePlaySource(clip, Place(clip, point), volume, pitch, music ? musicGroup : soundGroup, loop: true);

    protected override void Initialize()
    {
        _staticAudioData = AudioData.FromFolder("Sounds");
        InitOneShotShource();
    }

    private static AudioSource CreatePlaySource(
        AudioClip? clip, SceneObject place, float volume, float pitch, AudioGroup group, bool loop = false, bool oneShot = false)
    {
        // The clip is set on the source even for a one-shot, because Expire reads its length from
        // there.
        var source = place.Add(new AudioSource { Clip = clip, Volume = volume, Pitch = pitch, Loop = loop, Group = group });
        if (oneShot)
            source.PlayOnce(clip);
        else
            source.Play();
        return source;
    }

    /// <summary>
    /// Makes the object a child of the emitter or, without one, of the first canvas that is not
    /// kept across scenes. If there is no such canvas either, it goes into the scene on its own.
    /// </summary>
    private static SceneObject Place(AudioClip? clip, SceneObject? emitter, string name = "")
    {
        var place = new SceneObject(name.Length > 0 ? name : NameFor(clip));
        // Under a kept canvas the sound would outlive its scene.
        emitter ??= Scenes.FindAll<Canvas>().Find(canvas => !Scenes.IsKept(canvas.Object))?.Object;
        if (emitter == null)
            return Scenes.Add(place);
        place.SetParent(emitter, keepPlace: false);
        return place;
    }

    private static SceneObject Place(AudioClip? clip, Vector3 point) =>
        Scenes.Add(new SceneObject(NameFor(clip)) { LocalPosition = point });

    private static string NameFor(AudioClip? clip) => "Audio: " + (clip?.Name ?? "(null clip)");

    private static AudioSource Expire(AudioSource source)
    {
        // A 10 second clip gives its object 15 seconds. A 0.4 second clip counts as 1 and gets
        // 1.5, as does a null clip, whose length counts as 0.
        source.Object.Destroy(Math.Max(source.Clip?.Length ?? 0, MinLifetime) * LifetimeFactor);
        return source;
    }

    /// <summary>
    /// An unknown name logs a warning and gives null, which callers take as nothing to play. The
    /// music is lowered only once the clip is found.
    /// </summary>
    private AudioClip? Find(string clipName, bool fadeOutMusic = false)
    {
        if (!_staticAudioData.audioClips.TryGetValue(clipName, out var clip))
        {
            Log.Warning("[AudioManager] clip {0} not found on audioData", clipName);
            return null;
        }
        // With a 5 second clip the music sinks for 1 second, stays low for 4, then takes 2 more to
        // return. By default it sinks to -20 + -80 * 4 / 20 = -36 decibels, or to the player's
        // level if that is lower.
        if (fadeOutMusic)
            FadeOutMusic(clip.Length);
        return clip;
    }
}
