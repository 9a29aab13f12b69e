namespace MonsterFive;

/// <summary>What one request for the player's record asks for.</summary>
public class GetPlayerCombinedInfoRequestParams
{
    public bool GetCharacterInventories;
    public bool GetCharacterList;
    public bool GetPlayerProfile;
    public bool GetPlayerStatistics;
    public bool GetTitleData;
    public bool GetUserAccountInfo;
    public bool GetUserData;
    public bool GetUserInventory;
    public bool GetUserReadOnlyData;
    public bool GetUserVirtualCurrency;
    public List<string>? PlayerStatisticNames;
    public List<string>? TitleDataKeys;
    public List<string>? UserDataKeys;
    public List<string>? UserReadOnlyDataKeys;

    /// <summary>
    /// Whether the record has what the player's teams are made of. Without its inventory, say, the player would seem to own nothing, and
    /// the game would store teams without monsters. Only who is still in the tutorial may own nothing, and a back end may leave out any
    /// empty part of their record.
    /// </summary>
    public bool IsAnsweredBy(GetPlayerCombinedInfoResultData record)
    {
        if (IsInTutorial(record))
            return true;
        var hasItems = !GetUserInventory || record.UserInventory is { Count: > 0 };
        return hasItems && (!GetUserData || record.UserData != null) && (!GetUserReadOnlyData || record.UserReadOnlyData != null);
    }

    /// <summary>A new player has no progress yet. Somebody with monsters or teams has some, even if the record lacks it.</summary>
    private static bool IsInTutorial(GetPlayerCombinedInfoResultData record)
    {
        var progress = record.UserReadOnlyData?.GetValueOrDefault(GameConfig.TUTORIAL_PROGRESS_KEY)?.Value;
        if (progress != null)
            return !UserData.IsTutorialOver(progress);
        var hasMonsters = record.UserInventory?.Exists(item => item.ItemClass == UserData.MonsterClass) == true;
        return !hasMonsters && record.UserData?.ContainsKey(UserData.TeamsKey) != true;
    }
}
