namespace MonsterFive.LocalServers;

/// <summary>One player's rows, for the length of a transaction.</summary>
public sealed partial class PlayerRecord(StoreTransaction transaction, string id)
{
    public string Id => id;

    public StoreTransaction Transaction => transaction;

    public Dictionary<string, int> GetCurrencies() => transaction.Select(
        $"SELECT code, amount FROM currencies WHERE player = {id}",
        row => (row.GetString(0), row.GetInt32(1))).ToDictionary();

    public void Earn(string currency, int amount) => transaction.Execute($"""
        INSERT INTO currencies VALUES ({id}, {currency}, {amount}) ON CONFLICT DO UPDATE SET amount = amount + excluded.amount
        """);

    /// <summary>Takes the price, or nothing and answers false if the player has less.</summary>
    public bool TryPay(string currency, int price) => price == 0 || transaction.Execute($"""
        UPDATE currencies SET amount = amount - {price} WHERE player = {id} AND code = {currency} AND amount >= {price}
        """) == 1;

    public List<StatisticsData> GetStatistics() => transaction.Select(
        $"SELECT name, value FROM statistics WHERE player = {id}",
        row => new StatisticsData { Name = row.GetString(0), Value = row.GetInt32(1), Version = 0 });

    public int GetStatistic(string name) => transaction.Value<int>($"SELECT value FROM statistics WHERE player = {id} AND name = {name}");

    public void SetStatistic(string name, int value) =>
        transaction.Execute($"INSERT INTO statistics VALUES ({id}, {name}, {value}) ON CONFLICT DO UPDATE SET value = excluded.value");

    /// <summary>Fame and what follows from it.</summary>
    public void SetFame(int fame)
    {
        SetStatistic(GameConfig.FAME_KEY, fame);
        SetStatistic(GameConfig.FAME_HIDDEN_KEY, fame);
        SetStatistic(GameConfig.ARENA_LEVEL_KEY, GameDataManager.Instance.GetArenaForFame(fame));
    }

    public bool HasClaimed(string name) =>
        transaction.Value<bool>($"SELECT EXISTS (SELECT 1 FROM claims WHERE player = {id} AND name = {name})");

    /// <summary>Notes that the player got something that is given once. False if it was noted before.</summary>
    public bool TryClaim(string name) => transaction.Execute($"INSERT OR IGNORE INTO claims VALUES ({id}, {name})") == 1;
}
