namespace MonsterFive;

/// <summary>The state of a chest's or an egg's slot.</summary>
public enum ContainerState
{
    None,
    Empty,
    Locked,
    Unlocking,
    Unlocked,
    Disabled,
}
