namespace MonsterFive.Gallery;

/// <summary>Measures one part of the game.</summary>
public interface IBench
{
    string Name { get; }

    IEnumerable<Figure> Measure();
}
