namespace MonsterFive;

/// <summary>A chest that the player owns.</summary>
public class ChestData
{
    /// <summary>The slots that a player has for chests from battles.</summary>
    public const int MaxBattleChests = 3;

    public enum ChestType
    {
        Daily,
        Battle,
        Shop,
        rotationFree,
        rotationPaid,
        ad,
    }

    public string Name;

    /// <summary>Id of the <see cref="ChestDef"/>, in digits; a chest just bought has its item id ("Chest_7").</summary>
    public string Id;
    public string ItemInstanceId;

    /// <summary>Knock-outs that open it.</summary>
    public int monstersToDefeat;
    public ChestType Type;

    public DateTime ObtainedTimestamp;

    /// <summary>The greatest date while it is not being unlocked.</summary>
    public DateTime StartUnlockingTimestamp;

    /// <summary>Such a chest has no time that gems could shorten.</summary>
    public static bool IsFromShop(ChestType type) => type is ChestType.Shop or ChestType.rotationFree or ChestType.rotationPaid;
}
