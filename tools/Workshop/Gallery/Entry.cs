using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>One page of the gallery.</summary>
public sealed record Entry(string Group, string Name, float Seconds, Func<SceneObject> Make)
{
    /// <inheritdoc cref="EntryAttribute.StripStart"/>
    public float StripStart { get; init; }

    /// <summary>The name of its scene and, with the extension, of its picture.</summary>
    public string Address =>
        string.Join('-', $"{Group} {Name}".ToLowerInvariant().Split([' ', ','], StringSplitOptions.RemoveEmptyEntries));
}
