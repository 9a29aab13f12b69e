using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class AudioManagerTests : GameTest
{
    private static AudioManager Audio => AudioManager.Instance;

    [Theory]
    [InlineData(0, -100)]
    [InlineData(3, -20)]
    [InlineData(5, -19)]
    [InlineData(50, -10)]
    [InlineData(100, 0)]
    public void VolumeIsStoredAndHeard(int volume, int decibels)
    {
        Audio.SetVolume(AudioManager.AudioChannel.Sound, volume);
        Audio.OnStart();

        Assert.Equal((volume, 100), (Preferences.GetInt("SoundVolume"), Preferences.GetInt("MusicVolume")));
        Assert.Equal((decibels, 0), (Audio.soundGroup.Decibels, Audio.musicGroup.Decibels));
    }

    [Fact]
    public void MusicStepsBackWhileAClipPlays()
    {
        Audio.OnStart();
        Audio.FadeOutMusic(3);

        float After(float seconds)
        {
            Step((int)(seconds * 20), 0.05);
            return Audio.musicGroup.Decibels;
        }

        Assert.InRange(After(0.5f), -20, -16);
        Assert.Equal(-36, After(1), 3);
        Assert.Equal(-36, After(1.4f), 3);
        Assert.InRange(After(1), -22, -14);
        Assert.Equal(0, After(1.5f), 3);
    }

    [Fact]
    public void OfTwoFadesOfTheMusicTheLaterOneCounts()
    {
        Audio.OnStart();
        Audio.FadeOutMusic(1.5f, 1, autoFadeIn: false);
        Step(60, 0.05);

        // One bought chest ends, and the next one opens.
        Audio.FadeInMusic(1.5f);
        Audio.FadeOutMusic(1.5f, 1, autoFadeIn: false);

        for (var frame = 0; frame < 80; frame++)
        {
            Step(1, 0.05);
            Assert.Equal(-19.8f, Audio.musicGroup.Decibels, 2);
        }
    }

    [Fact]
    public void VolumeChosenDuringAFadeStays()
    {
        Audio.OnStart();
        Audio.FadeOutMusic(0.5f);
        Step();
        Audio.SetVolume(AudioManager.AudioChannel.Music, 50);
        Step(100, 0.05);

        Assert.Equal(-10, Audio.musicGroup.Decibels, 3);
    }

    [Fact]
    public void ASourceThatFadesOutEndsSilent()
    {
        var music = Audio.PlayLoop("MenuMusic", Scenes.Add(new SceneObject("Emitter")))!;
        Audio.FadeOutAudioSource(music, 1);
        Step(8, 0.05);
        Assert.InRange(music.Volume, 0.5f, 0.7f);
        Assert.True(music.IsPlaying);
        Step(20, 0.05);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void ClipsPlayByNameAndTidyUpAfterThemselves()
    {
        var emitter = Scenes.Add(new SceneObject("Emitter"));

        var once = Audio.Play("LevelUp", emitter)!;
        var music = Audio.PlayLoop("MenuMusic", emitter)!;
        var effect = Audio.PlayLoop("ChestOpenLoop", emitter, music: false)!;
        Assert.Null(Audio.Play("Silence", emitter));
        Step(100, 0.5);

        Assert.Contains("Warning: [AudioManager] clip Silence not found on audioData", Logged);
        Assert.Equal((true, false), (once.Object.IsDestroyed, music.Object.IsDestroyed));
        Assert.Equal((Audio.soundGroup, Audio.musicGroup, Audio.soundGroup), (once.Group, music.Group, effect.Group));
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void SoundsAtAPointStandThereWithoutAParent()
    {
        var point = new Vector3(1, 2, 3);

        var once = Audio.Play("LevelUp", point)!;
        var loop = Audio.PlayLoop("MenuMusic", point)!;

        Assert.All([once, loop], source => Assert.Equal((point, null), (source.Object.Position, source.Object.Parent)));
        Step(100, 0.5);
        Assert.Equal((true, true), (once.Object.IsDestroyed, loop.IsPlaying));
    }

    [Fact]
    public void AScreenSoundPlaysAlthoughTheSharedSourceWasDestroyed()
    {
        Audio.PlayOneShot("LevelUp");
        foreach (var source in Scenes.FindAll<AudioSource>())
            source.Object.Destroy();

        Scenes.Add(new SceneObject("Button")).Add<PlaySound>().PlayOneShot("LevelUp");

        var shared = Assert.Single(Scenes.FindAll<AudioSource>());
        Assert.Equal((true, Audio.soundGroup), (shared.IsPlaying, shared.Group));
    }

    [Fact]
    public void AFixedSourceFollowsTheSoundVolume()
    {
        var source = new AudioSource();

        Scenes.Add(new SceneObject("Effect") { Components = [source, new AudioMixerFixer()] });

        Assert.Same(Audio.soundGroup, source.Group);
    }

    [Fact]
    public void ALoopWithoutAnEmitterEndsWithItsScene()
    {
        var kept = Scenes.Add(new UIObject("Kept", Place.Fill) { Components = [new Canvas()] });
        Scenes.Keep(kept);
        Scenes.Add(new UIObject("Page", Place.Fill) { Components = [new Canvas()] });

        var loop = Audio.PlayLoop("MenuMusic")!;
        var emitter = loop.Object.Parent!.Name;
        Scenes.Load("Empty");
        Step();
        var isPlaying = loop.IsPlaying;
        kept.Destroy();

        Assert.Equal(("Page", false), (emitter, isPlaying));
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(2)]
    [InlineData(3.5)]
    public void MusicMutedDuringADuckIsSilentAtOnce(double secondsIntoDuck)
    {
        Audio.OnStart();
        Audio.FadeOutMusic(3);
        Step((int)(secondsIntoDuck * 20), 0.05);

        Audio.SetVolume(AudioManager.AudioChannel.Music, 0);

        for (var frame = 0; frame < 120; frame++)
        {
            Step(1, 0.05);
            Assert.Equal(-100, Audio.musicGroup.Decibels, 3);
        }
    }
}
