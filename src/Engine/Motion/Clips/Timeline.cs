namespace MonsterFive.Engine;

/// <summary>Plays a long clip whose time can be read and set.</summary>
public sealed class Timeline(Clip clip) : ClipPlayer(clip)
{
    public float Duration => clip.Length;

    /// <summary>Seconds. Setting it shows that moment at once, and skips the calls up to it; the duration shows the end.</summary>
    public double Time { get => Elapsed; set => Jump(Math.Clamp(value, 0, Duration)); }
}
