/*
 * Gives access to the parts that show a prepared skill; the turbo mark is reached only as a switch
 * for its object.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The skill that a monster prepares.</summary>
public sealed class CastFace(UIObject turbo) : UIComponent
{
    public Image Icon { get; init; }

    public Image Style { get; init; }

    public RichText Name { get; init; }

    public RichText Cost { get; init; }

    public ProgressBar Progress { get; init; }

    public bool IsTurbo { get => turbo.Active; set => turbo.Active = value; }
}
