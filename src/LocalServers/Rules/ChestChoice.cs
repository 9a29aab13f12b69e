namespace MonsterFive.LocalServers;

/// <summary>The rules that choose a player's chest.</summary>
public static class ChestChoice
{
    private const string TutorialName = "TC";

    /// <summary>The best chest of a kind that the arena has reached, if the table has one.</summary>
    public static ChestDef? Find(ChestData.ChestType type, int arena) => GameDataManager.Instance.ChestDefs
        .Where(chest => chest.Type == type && chest.arenaLevel <= arena && !IsOfTutorial(chest))
        .MaxBy(chest => chest.arenaLevel);

    /// <inheritdoc cref="Find"/>
    public static ChestDef Get(ChestData.ChestType type, int arena) =>
        Find(type, arena) ?? throw new InvalidDataException($"No chest of the type {type} fits the arena {arena}.");

    public static bool IsOfTutorial(ChestDef chest) => chest.chestName.StartsWith(TutorialName, StringComparison.Ordinal);

    public static string GetItemId(string chestName) =>
        ItemIds.ChestPrefix + GameDataManager.Instance.ChestDefs.First(chest => chest.chestName == chestName).id;

    /// <summary>How many chests of a kind the player has.</summary>
    public static int Count(PlayerRecord player, ChestData.ChestType type) => player.GetItems(UserData.ChestClass)
        .Count(chest => GameDataManager.Instance.GetChestDef(chest.ItemId) is { } def && def.Type == type);

    /// <summary>Gives the player the chest of a kind that fits the player's arena.</summary>
    public static ItemInstanceData Grant(PlayerRecord player, ChestData.ChestType type) =>
        player.Grant(ItemIds.ChestPrefix + Get(type, player.GetStatistic(GameConfig.ARENA_LEVEL_KEY)).id);
}
