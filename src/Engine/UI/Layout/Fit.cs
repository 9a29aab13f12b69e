/*
 * Chooses which measured length ContentFitter gives its object; None leaves the size alone.
 */
namespace MonsterFive.Engine;

public enum Fit
{
    None,
    Minimum,
    Preferred,
}
