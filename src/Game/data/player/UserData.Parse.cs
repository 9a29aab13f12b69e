using System.Globalization;
using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>
/// Reads the player's record from the back end. Most values that it lacks stay as they are: the game changes them itself, and may be ahead.
/// </summary>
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
        _unknownMonsters = [.. items.FindAll(item => item.ItemClass == MonsterClass).ConvertAll(item => item.ItemInstanceId)];
        _unknownMonsters.ExceptWith(MonsterPool.ConvertAll(monster => monster.monsterUID));
        // Unreadable, it fails: the player would seem to have lost it all.
        if (userReadOnlyData?.GetValueOrDefault("Candy")?.Value is { Length: > 0 } candy)
            ParseAndAssignCandy(Json.Read<Dictionary<string, string>>(candy) ?? []);

        KoChestTimerOrigin = ReadStart(userReadOnlyData, GameConfig.KO_CHEST_TIMER_ORIGIN) ?? KoChestTimerOrigin;
        LastAdReardReceivedTime = ReadStart(userReadOnlyData, GameConfig.LAST_AD_RWRD_KEY) ?? LastAdReardReceivedTime;
        // Only the back end knows whether the last battle still runs.
        var reconnection = userReadOnlyData?.GetValueOrDefault(GameConfig.RECONNECTION_DATA);
        ReconnectionData = reconnection?.Value ?? "";
        ReconnectionDataTimeStamp = reconnection?.LastUpdated ?? default;

        SeenNews = [];
        if (ReadList<string>(userData, GameConfig.SEEN_NEWS) is { } seen)
        {
            SeenNews = seen;
            Log.Info("seen news retrieved from user data");
        }
        tutorialProgress = ReadNumber(userReadOnlyData, GameConfig.TUTORIAL_PROGRESS_KEY) ?? tutorialProgress;
        if (userReadOnlyData?.GetValueOrDefault(GameConfig.ABLE_TO_IGNORE_BOTS_KEY) is { } able)
            ableToIgnoreBots = bool.TryParse(able.Value, out var value) && value;
        trainerSkinID = ReadNumber(userData, GameConfig.TRAINER_SKIN_ID_KEY) ?? trainerSkinID;

        ParseChests(items, ReadList<UnlockingContainerData>(userReadOnlyData, GameConfig.UNLOCKING_CHESTS_KEY) ?? []);
        MonsterSkins = items
            .FindAll(item => item.ItemClass == MonsterSkinClass && item.ItemId.Length > ItemIds.MonsterSkinPrefix.Length)
            .ConvertAll(item => new MonsterSkinItemData
            {
                Id = item.ItemId[ItemIds.MonsterSkinPrefix.Length..],
                ItemInstanceId = item.ItemInstanceId,
            });
        Tickets = items.FindAll(item => item.ItemClass == TicketClass);
        ParseEggs(items, ReadList<UnlockingContainerData>(userReadOnlyData, GameConfig.UNLOCKING_EGGS_KEY) ?? []);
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
            messageInbox = new((Json.Read<JArray>(text) ?? throw new FormatException("The list is missing.")).Select(ReadMessage));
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

    /// <summary>What cannot be read is a message of an unknown kind.</summary>
    private static PlayerInboxMessage ReadMessage(JToken message)
    {
        try
        {
            return Json.Read<PlayerInboxMessage>(message)!;
        }
        catch (JsonException exception)
        {
            Log.Warning("[UserData] a message in the inbox cannot be read: {0}", Json.Describe(exception));
            return new() { Type = (PlayerInboxMessageTypes)(-1) };
        }
    }

    private static List<T>? ReadList<T>(Dictionary<string, UserDataRecord>? data, string key) where T : class =>
        DataUtils.ReadJson(data?.GetValueOrDefault(key)?.Value, key, text => UsableEntries.Read<T>(text, key));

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
