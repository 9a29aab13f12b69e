namespace MonsterFive;

/// <summary>How large a skill's effects are. It follows the cost: up to 2 energy light, 3 medium, more heavy.</summary>
public enum Power
{
    Light,
    Medium,
    Heavy,

    /// <summary>The only one that shakes the camera.</summary>
    Turbo,
}
