namespace MonsterFive.Workshop;

/// <summary>Measures one part of the game.</summary>
public interface IBench
{
    /// <summary>Slashes divide it, and "./game bench" takes any part from the front.</summary>
    string Name { get; }

    /// <summary>Whether other work on the machine would change its figures.</summary>
    bool IsTimed => true;

    IEnumerable<Figure> Measure();
}
