namespace MonsterFive;

/// <summary>
/// Keeps its monster from acting as its player wishes. Only one at a time takes hold, and none while the monster is
/// <see cref="WideAwake"/> afterwards.
/// </summary>
public abstract class Restraint : BuffControllerBase
{
    /// <summary>False for one that has ended as soon as it came.</summary>
    public bool HasHeld => LifeTimeRemaining < TotalLifetime;
}

/// <summary>What a <see cref="Restraint"/> leaves behind: no other takes hold of the monster, nor of one that relieves it.</summary>
public sealed class WideAwake : BuffControllerBase;
