/*
 * Checks playback by mixing the output into memory and looking at the samples. The constructor
 * opens the static AudioOutput, loads one clip and puts the source that plays it into a scene. The
 * tests act on that source and then mostly call Listen, which mixes a second of sound and returns
 * its peak, with 0 for silence. AudioOutput outlives a test, so Dispose stops the source and mixes
 * once more before it closes the output.
 */
using System.Diagnostics;

namespace MonsterFive.Engine.Tests;

public sealed class SoundTests : SceneTest
{
    private static readonly string Tick = Path.Combine(AppContext.BaseDirectory, "Samples/tick.ogg");

    private readonly AudioMixer _mixer = new();
    private readonly AudioSource _source = new();

    public SoundTests()
    {
        AudioOutput.IsOpen = true;
        _source.Group = _mixer.Sound;
        _source.Clip = AudioClip.FromFile(Tick);
        // GetSamples gives null until the clip is loaded, and the tests use the samples at once,
        // so the constructor waits here.
        Assert.True(SpinWait.SpinUntil(() => _source.Clip.GetSamples() != null, BusyMachine.Timeout));
        Scenes.Add(new SceneObject("Source") { Components = [_source] });
    }

    public override void Dispose()
    {
        _source.Stop();
        Listen();
        AudioOutput.IsOpen = false;
        base.Dispose();
    }

    [Fact]
    public void LengthIsKnownFromTheHeader()
    {
        var samples = _source.Clip!.GetSamples()!;
        Assert.Equal(samples.Count / (double)samples.Rate, _source.Clip.Length, 0.001);
    }

    [Fact]
    public void LoudnessIsSourceTimesGroupTimesMaster()
    {
        var full = Loudness();
        Assert.InRange(full, 0.01, 1);
        _source.Volume = 0.5f;
        Assert.Equal(full / 2, Loudness(), full / 100);
        // Levels are in decibels: -20 is a factor of 0.1, which on top of the halved volume leaves
        // full / 2 / 10 = full / 20.
        Assert.True(_mixer.SetLevel("MasterVolume", -20));
        Assert.Equal(full / 20, Loudness(), full / 100);
        _mixer.SetLevel("MusicVolume", -80);
        Assert.Equal(full / 20, Loudness(), full / 100);
        // By the formula -80 dB would still leave a factor of 0.0001, but the peak has to be
        // exactly 0.
        _mixer.SetLevel("SoundVolume", -80);
        Assert.Equal(0, Loudness());
        Assert.Equal(-20, _mixer.GetLevel("MasterVolume"));
        Assert.False(_mixer.SetLevel("Volume", 0));
    }

    [Fact]
    public void LoopGoesOnUntilTheObjectIsDeactivated()
    {
        _source.Play();
        // Set after Play, so a sound that has already begun must heed it.
        _source.Loop = true;
        for (var second = 0; second < 3; second++)
            Assert.NotEqual(0, Listen());
        Assert.True(_source.IsPlaying);
        _source.Object.Active = false;
        // The mix right after a stop may still carry sound, so its peak is ignored and the next
        // one is checked.
        Listen();
        Assert.Equal(0, Listen());
        Assert.False(_source.IsPlaying);
        _source.Play();
        Assert.Equal(0, Listen());
    }

    /// <summary>A change of scene unloads what no scene holds, and the jingle of a found match plays across it.</summary>
    [Fact]
    public void WhatPlaysGoesOnWhenItsClipIsUnloaded()
    {
        _source.Loop = true;
        _source.Play();
        Listen();
        _source.Clip!.Unload();
        Assert.NotEqual(0, Listen());
    }

    [Fact]
    public void ItPlaysUntilTheLastOfItsSoundsHasEnded()
    {
        var length = _source.Clip!.Length;
        // At this pitch the clip would take ten times its length, yet one length after the second
        // Play nothing may count as playing.
        _source.Pitch = 0.1f;
        _source.Play();
        _source.Pitch = 1;
        _source.Play();
        Assert.True(_source.IsPlaying);
        Step(seconds: length);
        Assert.False(_source.IsPlaying);
        _source.PlayOnce(_source.Clip);
        Assert.True(_source.IsPlaying);
    }

    /// <summary>The output mixes rarely and much at once, and a row of ticks would stumble if they all began with such a part.</summary>
    [Fact]
    public void SoundsKeepTheirDistanceWithinOneMix()
    {
        var start = Stopwatch.GetTimestamp();
        Thread.Sleep(50);
        _source.Play();
        var begun = Stopwatch.GetElapsedTime(start);
        var second = new float[2 * AudioOutput.Rate];
        AudioOutput.Mix(second, start);
        // Left and right samples alternate, hence the division by 2 before the one by the rate.
        // Silence gives index -1 and so a negative time, which fails the range below.
        var first = Array.FindIndex(second, sample => sample != 0) / 2.0 / AudioOutput.Rate;
        Assert.InRange(first, 0.05, begun.TotalSeconds + 0.01);
    }

    /// <summary>The music comes back with the sound device, but not every click since it was lost.</summary>
    [Fact]
    public void OnlyWhatPlaysInALoopOutlastsATimeWithoutADevice()
    {
        _source.PlayOnce(_source.Clip);
        _source.Loop = true;
        _source.Play();
        AudioOutput.SkipUnheard();
        Assert.Single(AudioOutput.GetPlaying());
        _source.Stop();
        AudioOutput.SkipUnheard();
        Assert.Empty(AudioOutput.GetPlaying());
    }

    [Fact]
    public void DamagedFileIsSilenceWithOneLine()
    {
        using var folder = new TemporaryFolder();
        var bytes = File.ReadAllBytes(Tick);
        // Copied before the clearing below, so that this content differs from the good file in a
        // single byte.
        var scratched = (byte[])bytes.Clone();
        scratched[^100]++;
        Array.Clear(bytes, 100, 3000);
        foreach (var content in new[] { bytes, scratched, bytes[..50], [] })
        {
            File.WriteAllBytes(folder.File("broken.ogg"), content);
            _source.Clip = AudioClip.FromFile(folder.File("broken.ogg"));
            Assert.True(SpinWait.SpinUntil(() => _source.Clip.GetSamples() != null, BusyMachine.Timeout));
            Assert.Equal(0, Loudness());
            Assert.Contains("broken.ogg", Assert.Single(Logged));
            Logged.Clear();
        }
    }

    /// <summary>
    /// Stops the sound and mixes again after measuring, so that nothing of it adds to the next
    /// measurement.
    /// </summary>
    private double Loudness()
    {
        _source.Play();
        var loudness = Listen();
        _source.Stop();
        Listen();
        return loudness;
    }

    private static double Listen()
    {
        var second = new float[2 * AudioOutput.Rate];
        AudioOutput.Mix(second);
        return second.Max(Math.Abs);
    }
}
