namespace MonsterFive;

/// <summary>The player's record. A part that was not asked for is null, and an empty one may be.</summary>
public class GetPlayerCombinedInfoResultData
{
    public string PlayerId;
    public OnlinePlayerInfo? AccountInfo;
    public List<StatisticsData>? PlayerStatistics;
    public Dictionary<string, string>? TitleData;
    public Dictionary<string, UserDataRecord>? UserData;
    public uint UserDataVersion;
    public List<ItemInstanceData>? UserInventory;
    public Dictionary<string, UserDataRecord>? UserReadOnlyData;
    public uint UserReadOnlyDataVersion;
    /// <summary>Balance by currency code.</summary>
    public Dictionary<string, int>? UserVirtualCurrency;

    /// <summary>A summary for the log, without the account's details.</summary>
    public override string ToString() =>
        $"player {PlayerId}: {UserInventory?.Count ?? 0} items, {UserData?.Count ?? 0} data entries, "
        + $"currencies {string.Join(' ', UserVirtualCurrency ?? [])}";
}
