namespace MonsterFive.Workshop;

/// <summary>
/// Shows what a method makes in the gallery: a static method without parameters that returns a <c>SceneObject</c>, which may hold
/// a page of the interface, a camera with a scene, or both.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EntryAttribute(string group, string name) : Attribute
{
    public string Group => group;

    public string Name => name;

    /// <summary>When its picture is taken: as soon as everything has come in and stands still.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>Seconds that pass before its strip begins.</summary>
    public float StripStart { get; init; }
}
