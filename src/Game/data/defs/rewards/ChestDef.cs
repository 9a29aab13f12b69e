namespace MonsterFive;

/// <summary>A kind of chest and what it may hold.</summary>
public class ChestDef : IGameDef
{
    public int id;
    public string chestName;
    public string description;
    public string sprite;
    public string chestType;
    public int unlockTimeInSeconds;
    public int monstersToDefeat;
    public int arenaLevel;
    public int goldPrice;
    public int gemsPrice;
    public int realMoneyPrice;
    public int gold_Min;
    public int gold_Max;
    public int gems_Prob;
    public int gems_Min;
    public int gems_Max;
    public int candy_Min;
    public int candy_Max;
    public int stones_Prob;
    public int stones_Min;
    public int stones_Max;

    public int ID => id;

    /// <summary>None for a type that is newer than this version; the table is read without such chests.</summary>
    internal ChestData.ChestType? Type => Enum.TryParse<ChestData.ChestType>(chestType, ignoreCase: true, out var type) ? type : null;

    /// <summary>For the player.</summary>
    public string GoldRange => DescribeRange(gold_Min, gold_Max);

    /// <inheritdoc cref="GoldRange"/>
    public string CandyRange => DescribeRange(candy_Min, candy_Max);

    /// <summary>When a chest is done whose time begins at <paramref name="start"/>.</summary>
    public DateTime GetUnlockTime(DateTime start) => start.AddSeconds(unlockTimeInSeconds);

    private static string DescribeRange(int min, int max) => min == max ? $"{min}" : $"{min} - {max}";
}
