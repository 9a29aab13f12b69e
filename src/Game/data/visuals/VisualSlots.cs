namespace MonsterFive;

/// <summary>What a part of the trainer takes up.</summary>
[Flags]
public enum VisualSlots
{
    HEAD = 1,
    BODY = 2,
    EYES = 4,
    EYEBROWS = 8,
    SHIRT = 16,
    TROUSERS = 32,
    SHOES = 64,
    SOCKS = 128,
    UNDERWEAR = 256,
}
