using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// The tracks of a clip for one object. Position, rotation, scale and size are relative to the object's own, so that one clip
/// serves objects anywhere; other values replace the object's own.
/// </summary>
/// <param name="path">From the player's object down; empty for that object itself.</param>
/// <param name="isOptional">The object may be missing without a warning.</param>
public sealed class ClipPart(string path = "", bool isOptional = false)
{
    private readonly List<ClipTrack> _tracks = [];

    /// <summary>An offset along the parent's axes.</summary>
    public ClipKey[] Position { init => Add(AnimatedProperty.Position, value); }

    /// <summary>Degrees: one number rotates about z, counter-clockwise; three about x, y and z.</summary>
    public ClipKey[] Rotation { init => Add(AnimatedProperty.Rotation, value, ToRotation); }

    /// <summary>Factors: one number for all axes, two for width and height.</summary>
    public ClipKey[] Scale { init => Add(AnimatedProperty.Scale, value, ToScale); }

    /// <summary>How much wider and higher, for rectangles.</summary>
    public ClipKey[] Size { init => Add(AnimatedProperty.Size, value); }

    /// <summary>Without its alpha.</summary>
    public ClipKey[] Color { init => Add(AnimatedProperty.Color, value); }

    /// <summary>That of the group fader or, without one, of the picture.</summary>
    public ClipKey[] Alpha { init => Add(AnimatedProperty.Alpha, value); }

    /// <summary>0 to 1: how far a sprite in the world has turned white.</summary>
    public ClipKey[] Whiteness { init => Add(AnimatedProperty.Whiteness, value); }

    public ClipKey[] Active { init => Add(AnimatedProperty.Active, value); }

    internal IReadOnlyList<ClipTrack> Tracks => _tracks;

    private static ClipValue ToRotation(ClipKey key) => key.Count == 1 ? new Vector3(0, 0, key.Value.Number.X) : key.Value;

    private static ClipValue ToScale(ClipKey key) => key.Count switch
    {
        1 => new Vector3(key.Value.Number.X),
        2 => key.Value.Number.AsVector3() with { Z = 1 },
        _ => key.Value,
    };

    private void Add(AnimatedProperty property, ClipKey[] keys, Func<ClipKey, ClipValue>? convert = null)
    {
        if (convert != null)
            keys = [.. keys.Select(key => key with { Value = convert(key) })];
        if (keys.Length > 0)
            _tracks.Add(new ClipTrack(path, property, keys, isOptional));
    }
}
