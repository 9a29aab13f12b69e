namespace MonsterFive;

/// <summary>What a part of the trainer hides of the body.</summary>
[Flags]
public enum BodyDivisions
{
    HEAD = 1,
    CHEST = 2,
    TORSO = 4,
    PELVIS = 8,
    LEFT_ARM = 16,
    LEFT_HAND = 32,
    RIGHT_ARM = 64,
    RIGHT_HAND = 128,
    LEFT_LEG = 256,
    LEFT_FOOT = 512,
    RIGHT_LEG = 1024,
    RIGHT_FOOT = 2048,
}
