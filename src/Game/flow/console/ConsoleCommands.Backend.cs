/*
 * Lets a developer call the back end and change the player's monsters from the console, with
 * results going to the log. Back-end calls return at once and report later through a callback, so
 * their lines can appear after those of later commands. The monster commands first resolve a typed
 * race name to a monster that the player owns, then hand its id to the menu manager.
 */
using MonsterFive.Engine;
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>Commands that call the back end.</summary>
public partial class ConsoleCommands
{
    private static IOnlineService Backend => OnlineServiceHelper.Instance;

    private static void CombiReq()
    {
        var parameters = new GetPlayerCombinedInfoRequestParams
        {
            GetUserAccountInfo = true,
            GetTitleData = true,
            TitleDataKeys = ["Manifest"],
            GetUserData = true,
            UserDataKeys = ["Teams", "SelectedTeamIndex"],
            GetUserInventory = true,
            GetUserVirtualCurrency = true,
        };
        Backend.GetPlayerCombinedInfo(Backend.PlayerInfo.PlayerId, parameters, (success, record) =>
        {
            if (success)
                Log.Info("CombiReq Success " + record);
            else
                Log.Error("CombiReq Failed");
        });
    }

    private static void LearnSkill(string monsterName, int skillId)
    {
        // Without a match nothing is sent.
        if (FindOwnedMonster(monsterName) is { } monster)
            MainMenuManager.Instance.LearnSkill(monster.monsterUID, skillId);
    }

    private static void LevelUpMonster(string monsterName)
    {
        if (FindOwnedMonster(monsterName) is { } monster)
            MainMenuManager.Instance.LevelUpMonster(monster.monsterUID);
    }

    /// <summary>The player's first monster of the race with exactly this name.</summary>
    private static MonsterData? FindOwnedMonster(string raceName)
    {
        // Works in two steps: the name gives the race definition, whose id then finds the monster
        // in the player's pool. The comparison is case-sensitive, unlike that of command names. An
        // unknown race is logged below; a known race that the player doesn't own gives null
        // without a message.
        if (GameDataManager.Instance.MonsterDefs.Values.FirstOrDefault(race => race.name == raceName) is { } def)
            return User.MonsterPool.Find(monster => monster.monsterRaceID == def.monsterRaceID);
        Log.Error("Monster {0} doesn't exist", raceName);
        return null;
    }

    /// <summary>
    /// Asks for the first five entries by fame. The success flag is ignored: a null list is treated
    /// as empty and logs nothing.
    /// </summary>
    private static void GetLeaderboard() => Backend.GetLeaderboard(GameConfig.FAME_KEY, startPos: 0, maxResults: 5, (_, entries) =>
    {
        foreach (var entry in entries ?? [])
            Log.Info("#{0}[{1}] - Fame: {2}", entry.Position, entry.DisplayName, entry.StatValue);
    });

    private static void TestAdChest() => Backend.ExecuteScript("GetAdReward", args: null, (success, result) =>
    {
        if (!success)
        {
            Log.Error("Error executing GetAdReward cloudScript");
            return;
        }
        var text = result?.ToString() ?? "";
        Log.Info(text);
        try
        {
            // The parsed value is dropped, as the call merely checks that the response can be read
            // as a chest result. The raw text is logged beforehand, so it can be compared with the
            // error.
            Json.Read<OpenChestResult>(text);
        }
        catch (JsonException exception)
        {
            Log.Error("Error reading the open chest response: " + exception.Message);
        }
    });

    private static void ClearDataCache()
    {
        var path = GameDataManager.TitleDataPath;
        try
        {
            Files.Delete(path);
            Log.Info("Deleted " + path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A file that is locked or protected is reported here and leaves the console running;
            // other exceptions go to the command line, which logs them.
            Log.Info($"Couldn't delete {path} Error: {exception.Message}");
        }
    }
}
