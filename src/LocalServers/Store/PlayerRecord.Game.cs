using System.Globalization;

namespace MonsterFive.LocalServers;

/// <summary>The player as the game's own classes know it.</summary>
public sealed partial class PlayerRecord
{
    private const string CandyKey = "Candy";

    public bool IsTutorialDone => UserData.IsTutorialOver(GetText(GameConfig.TUTORIAL_PROGRESS_KEY));

    /// <summary>The whole record, read by the client's rules: monsters with their candy, chests, eggs and repaired teams.</summary>
    public UserData ReadUserData()
    {
        // Which news a player has read is for the game alone.
        var data = GetData(readOnly: false);
        data.Remove(GameConfig.SEEN_NEWS);
        var user = new UserData { PlayerId = id };
        user.ParseAllData(new()
        {
            PlayerId = id,
            PlayerStatistics = GetStatistics(),
            UserData = data,
            UserReadOnlyData = GetData(readOnly: true),
            UserInventory = GetItems(),
            UserVirtualCurrency = GetCurrencies(),
        });
        return user;
    }

    /// <summary>Gives monsters candy, which is counted for their whole life and never taken away.</summary>
    public void AddCandy(IReadOnlyDictionary<string, int> won)
    {
        var candy = GetJson<Dictionary<string, string>>(CandyKey);
        foreach (var (monster, amount) in won)
            candy[monster] = (Read(candy, monster) + amount).ToString(CultureInfo.InvariantCulture);
        SetJson(CandyKey, candy);
    }

    public int GetCandy(string monster) => Read(GetJson<Dictionary<string, string>>(CandyKey), monster);

    private static int Read(Dictionary<string, string> candy, string monster) =>
        int.TryParse(candy.GetValueOrDefault(monster), CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
