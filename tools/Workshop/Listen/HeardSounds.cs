using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Writes down when each part of the game begins, and when each of its sounds is heard for the first time.</summary>
internal sealed class HeardSounds(TextWriter output)
{
    private readonly long _start = Stopwatch.GetTimestamp();
    private readonly HashSet<string> _heard = [];

    public void BeginPart(string name) => Write(name);

    /// <summary>To be called in every frame.</summary>
    public void Listen()
    {
        foreach (var name in AudioOutput.GetPlaying())
        {
            if (_heard.Add(name))
                Write("  " + name);
        }
    }

    public void WriteMissing()
    {
        var missing = Assets.GetAll<AudioClip>("Sounds").Select(clip => clip.Name).Where(name => !_heard.Contains(name));
        Write("never heard: " + string.Join(", ", missing));
    }

    private void Write(string text) => output.WriteLine($"{Stopwatch.GetElapsedTime(_start).TotalSeconds,6:0.0} {text}");
}
