using MonsterFive.LocalServers;

namespace MonsterFive.TestKit;

public static class PlayerRecordExtensions
{
    /// <param name="candy">All that it has ever got.</param>
    /// <returns>The monster's unique id.</returns>
    public static string GrantMonster(this PlayerRecord player, string race, int level, int candy)
    {
        var id = player.Grant(GameConfig.MONSTER_ID_PREFIX + race, new() { ["Level"] = $"{level}" }).ItemInstanceId;
        player.AddCandy(new Dictionary<string, int> { [id] = candy });
        return id;
    }
}
