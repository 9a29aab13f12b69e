namespace MonsterFive.Engine;

/// <summary>Whole pixels that a layout leaves free at each side.</summary>
public readonly record struct Padding(int Left, int Right, int Top, int Bottom)
{
    public static implicit operator Padding(int all) => new(all, all, all, all);

    public int Along(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;

    public int Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;
}
