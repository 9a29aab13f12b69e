using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Reads the player's record from the back end. Values that it lacks stay as they are.</summary>
public partial class UserData
{
    private const string TicketClass = "Ticket";

    public void ParseAllData(GetPlayerCombinedInfoResultData combined)
    {
        LoadDataFromInventory(combined.UserInventory, combined.UserData, combined.UserReadOnlyData, Data.MonsterDefs);
        ParseTeams(combined.UserData);
        ParseCurrencies(combined.UserVirtualCurrency);
        ParseStats(combined.PlayerStatistics);
        ParseInbox(combined.UserData);
    }

    /// <summary>Reads what the player owns, with everything whose time is running.</summary>
    public void LoadDataFromInventory(List<ItemInstanceData>? items, Dictionary<string, UserDataRecord>? userData,
        Dictionary<string, UserDataRecord>? userReadOnlyData, Dictionary<string, MonsterDef> monsterDefs)
    {
        items ??= [];
        Chests = [];
        Eggs = [];
        MonsterSkins = [];
        Tickets = [];
        tutorialProgress = 0;
        ChestUnlocking = "";
        MonsterPool = ParseMonsterItems(items, monsterDefs);
        if (ReadJson<Dictionary<string, string>>(userReadOnlyData, "Candy") is { } candy)
            ParseAndAssignCandy(candy);

        KoChestTimerOrigin = ReadStart(userReadOnlyData, GameConfig.KO_CHEST_TIMER_ORIGIN) ?? KoChestTimerOrigin;
        LastAdReardReceivedTime = ReadStart(userReadOnlyData, GameConfig.LAST_AD_RWRD_KEY) ?? LastAdReardReceivedTime;
        if (userReadOnlyData?.GetValueOrDefault(GameConfig.RECONNECTION_DATA) is { } reconnection)
        {
            ReconnectionData = reconnection.Value ?? "";
            ReconnectionDataTimeStamp = reconnection.LastUpdated;
        }

        SeenNews = [];
        if (ReadJson<List<string>>(userData, GameConfig.SEEN_NEWS) is { } seen)
        {
            SeenNews = seen;
            Log.Info("seen news retrieved from user data");
        }
        tutorialProgress = ReadNumber(userReadOnlyData, GameConfig.TUTORIAL_PROGRESS_KEY) ?? tutorialProgress;
        if (userReadOnlyData?.GetValueOrDefault(GameConfig.ABLE_TO_IGNORE_BOTS_KEY) is { } able)
            ableToIgnoreBots = bool.TryParse(able.Value, out var value) && value;
        trainerSkinID = ReadNumber(userData, GameConfig.TRAINER_SKIN_ID_KEY) ?? trainerSkinID;

        ParseChests(items, ReadJson<List<UnlockingContainerData>>(userReadOnlyData, GameConfig.UNLOCKING_CHESTS_KEY) ?? []);
        MonsterSkins = items
            .FindAll(item => item.ItemClass == MonsterSkinClass && item.ItemId.Length > ItemIds.MonsterSkinPrefix.Length)
            .ConvertAll(item => new MonsterSkinItemData
            {
                Id = item.ItemId[ItemIds.MonsterSkinPrefix.Length..],
                ItemInstanceId = item.ItemInstanceId,
            });
        Tickets = items.FindAll(item => item.ItemClass == TicketClass);
        ParseEggs(items, ReadJson<List<UnlockingContainerData>>(userReadOnlyData, GameConfig.UNLOCKING_EGGS_KEY) ?? []);
    }

    /// <summary>Takes gold, gems and rainbow stones; a currency that the map lacks is 0. Nobody is told about the gold.</summary>
    public void ParseCurrencies(Dictionary<string, int>? currencies)
    {
        if (currencies == null)
            return;
        _gold = currencies.GetValueOrDefault(Currencies.Gold);
        Gems = currencies.GetValueOrDefault(Currencies.Gems);
        RainbowStones = currencies.GetValueOrDefault(Currencies.RainbowStones);
    }

    public void ParseStats(List<StatisticsData>? statistics)
    {
        if (statistics is not { Count: > 0 })
            return;
        Wins = Find("Wins") ?? 0;
        TotalBattles = Wins + (Find("Loses") ?? 0);
        Trophies = Find("Trophies") ?? Trophies;
        DailyKillsCount = Find(GameConfig.DAILY_KILLS_COUNTER_KEY) ?? DailyKillsCount;
        if (Find(GameConfig.FAME_KEY) is { } fame)
        {
            Fame = fame;
            ArenaLevel = Data.GetArenaForFame(fame);
        }

        int? Find(string name) => statistics.Find(statistic => statistic.Name == name)?.Value;
    }

    /// <summary>The last message of the list comes out first. An empty text is an inbox that the game has emptied.</summary>
    public void ParseInbox(Dictionary<string, UserDataRecord>? userData)
    {
        if (userData?.GetValueOrDefault(InboxKey)?.Value is not { Length: > 0 } text)
            return;
        try
        {
            messageInbox = new(Json.Read<List<PlayerInboxMessage>>(text) ?? throw new FormatException("The list is missing."));
        }
        catch (Exception exception)
        {
            Log.Error("Exception parsing player inbox: " + Json.Describe(exception));
        }
    }

    /// <summary>Gives the pool's monsters the candy that the map has for them.</summary>
    public void ParseAndAssignCandy(Dictionary<string, string> candy)
    {
        foreach (var monster in MonsterPool)
        {
            if (candy.TryGetValue(monster.monsterUID, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var amount))
                monster.totalCandy = amount;
        }
    }

    private static T? ReadJson<T>(Dictionary<string, UserDataRecord>? data, string key) where T : class =>
        data?.GetValueOrDefault(key)?.Value is { Length: > 0 } text ? Json.Read<T>(text) : null;

    /// <summary>Null for a missing key, 0 for a text that is no number.</summary>
    private static int? ReadNumber(Dictionary<string, UserDataRecord>? data, string key)
    {
        if (data?.GetValueOrDefault(key) is not { } record)
            return null;
        return int.TryParse(record.Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    /// <summary>Null for a missing key, the least date for a text that is no date.</summary>
    private static DateTime? ReadStart(Dictionary<string, UserDataRecord>? data, string key)
    {
        if (data?.GetValueOrDefault(key) is not { } record)
            return null;
        const DateTimeStyles styles = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(record.Value, CultureInfo.InvariantCulture, styles, out var date) ? GetStart(date) : DateTime.MinValue;
    }

    /// <summary>One in the future counts as now: this clock or the server's has run ahead.</summary>
    private static DateTime GetStart(DateTime date)
    {
        var start = Clock.ToUtc(date);
        var now = Clock.UtcNow;
        return start < now ? start : now;
    }
}
