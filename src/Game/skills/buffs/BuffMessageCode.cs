namespace MonsterFive;

public static class BuffMessageCode
{
    /// <summary>Clients do not handle it.</summary>
    public const ushort BuffCreation = 1000;
    public const ushort BuffData = 1001;
}
