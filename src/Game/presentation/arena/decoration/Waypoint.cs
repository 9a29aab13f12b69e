using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A stop on a <see cref="WaypointFollower"/>'s way.</summary>
public class Waypoint : Component
{
    /// <summary>None ends the chain.</summary>
    public Waypoint? next;
}
