namespace MonsterFive;

/// <summary>What a skill interrupts in the monster it hits.</summary>
[Flags]
public enum InterruptFlags : uint
{
    None = 0,
    Cast = 1,
    Movement = 2,
    Attack = 4,
    Change = 8,
    Idle = 16,
}
