using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The saved teams, as the back end stores them.</summary>
public partial class UserData
{
    internal const string TeamsKey = "Teams";
    private const string SelectedTeamIndexKey = "SelectedTeamIndex";

    /// <summary>Characters of the unpacked teams: room for <see cref="MonsterTeamData.MaxEntries"/> full entries in each of them.</summary>
    private const int MaxTeamsLength = 1_200_000;

    private static bool _hasLoggedCompletion;

    private readonly Dictionary<string, string> _poolConfigDict = [];

    /// <summary>Reads the stored teams and repairs them, so that there are always five that can play.</summary>
    public void ParseTeams(Dictionary<string, UserDataRecord>? userData)
    {
        var stored = userData?.GetValueOrDefault(TeamsKey)?.Value;
        m_noTeamsInOnlineService = stored == null;
        Teams = stored == null ? [] : ReadTeams(stored);
        if (Teams.Count > MAX_TEAMS)
            Teams.RemoveRange(MAX_TEAMS, Teams.Count - MAX_TEAMS);
        while (Teams.Count < MAX_TEAMS)
            Teams.Add(new());

        if (userData?.GetValueOrDefault(SelectedTeamIndexKey) is { } index)
        {
            var valid = short.TryParse(index.Value, CultureInfo.InvariantCulture, out var number) && number >= 0 && number < Teams.Count;
            SelectedTeamIndex = valid ? number : (short)0;
        }

        _unknownEntries = FindUnknownEntries();
        foreach (var team in Teams)
            CompleteTeamIfNeeded(MonsterPool, team);
    }

    /// <summary>Drops entries without a monster of the pool, and fills the team up with pool monsters in their default outfit.</summary>
    public static void CompleteTeamIfNeeded(List<MonsterData> pool, MonsterTeamData team)
    {
        var monsters = new Dictionary<string, MonsterData>(pool.Count);
        foreach (var monster in pool)
            monsters.TryAdd(monster.monsterUID, monster);

        var named = new HashSet<string>();
        var entries = team.monsterEntries ??= [];
        entries.RemoveAll(entry => entry?.MonsterUID == null || !monsters.ContainsKey(entry.MonsterUID) || !named.Add(entry.MonsterUID));
        foreach (var entry in entries)
        {
            if (string.IsNullOrEmpty(entry.selectedSkin))
                entry.selectedSkin = monsters[entry.MonsterUID].selectedSkin;
        }

        var missing = Math.Min(pool.Count, MonsterTeamData.MAX_MONSTERS_PER_TEAM) - entries.Count;
        if (missing <= 0)
            return;
        // Logged once: each new monster of a small collection leads here, for every team.
        if (!_hasLoggedCompletion)
            Log.Info("Team size doesn't match the required, auto-completing with pool monsters.");
        _hasLoggedCompletion = true;
        foreach (var monster in pool.Where(monster => !named.Contains(monster.monsterUID)).Take(missing))
        {
            AssignDefaults(monster);
            entries.Add(new(monster) { selectedChromaOption = 0 });
        }
    }

    /// <summary>What to store in the back end. Every call gives the same map, filled anew.</summary>
    public Dictionary<string, string> GetPoolConfigDictionary() => GetPoolConfigDictionary(WriteTeams());

    /// <param name="teams">By <see cref="WriteTeams"/>, which takes its time with a large collection.</param>
    internal Dictionary<string, string> GetPoolConfigDictionary(string teams)
    {
        _poolConfigDict[SelectedTeamIndexKey] = SelectedTeamIndex.ToString(CultureInfo.InvariantCulture);
        _poolConfigDict[TeamsKey] = DataUtils.Compress(teams);
        return _poolConfigDict;
    }

    /// <summary>Tells whether the teams changed since they were stored.</summary>
    public string GetPoolConfigHash() => GetPoolConfigHash(WriteTeams());

    /// <inheritdoc cref="GetPoolConfigDictionary(string)"/>
    internal string GetPoolConfigHash(string teams) =>
        DataUtils.CalculateMD5Hash(teams + SelectedTeamIndex.ToString(CultureInfo.InvariantCulture));

    internal string WriteTeams() =>
        Json.Write(_unknownEntries.Count > 0 ? Teams.Select(RestoreUnknown) : Teams, withNulls: false);

    public bool HasTeam(int index) => index >= 0 && index < Teams.Count;

    public MonsterData? FindMonster(string monsterUID) => MonsterPool.Find(monster => monster.monsterUID == monsterUID);

    /// <summary>The pool monster of a team's entry, if there is exactly one.</summary>
    public MonsterData? GetCorrespondingPoolEntry(MonsterTeamEntry entry)
    {
        if (MonsterPool.FindAll(monster => monster.monsterUID == entry.MonsterUID) is [var match])
            return match;
        Log.Warning("MonsterPoolEntry: No unique match found in pool for a monster team entry.");
        return null;
    }

    private static List<MonsterTeamData> ReadTeams(string stored)
    {
        try
        {
            var text = DataUtils.DecompressIfNeeded(stored, MaxTeamsLength);
            var teams = Json.Read<List<MonsterTeamData?>>(text, withNulls: false) ?? [];
            return teams.ConvertAll(team => team ?? new());
        }
        catch (Exception exception)
        {
            Log.Warning("Monster teams could not be parsed. Maybe the data layout doesn't match: {0}", Json.Describe(exception));
            return [];
        }
    }
}
