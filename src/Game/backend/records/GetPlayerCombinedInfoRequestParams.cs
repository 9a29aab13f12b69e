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
}
