namespace MonsterFive.Engine;

/// <summary>An animation of an object and its descendants, which can call methods too. Any number of players share one.</summary>
public sealed class Clip(string name, double length)
{
    public string Name => name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = Math.Max((float)length, 0.001f);

    public ClipEnd End { get; init; }

    public ClipPart[] Parts { init => Tracks = [.. value.SelectMany(part => part.Tracks)]; }

    public ClipCall[] Calls { internal get; init => field = [.. value.OrderBy(call => call.Time)]; } = [];

    internal ClipTrack[] Tracks { get; private init; } = [];
}
