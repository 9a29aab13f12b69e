using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Getting the player's record and the design tables from the back end. Only tables with a new version travel.</summary>
public partial class GameDataManager
{
    /// <summary>In what is cached: the <see cref="GameConfig.CacheOwner"/> from whom it came.</summary>
    internal const string OwnerKey = "CacheOwner";

    private const string ManifestKey = "Manifest";
    private const string ConfigKey = "Config";
    private const string TemplateFolder = "Prefabs/";

    private static readonly string TitleDataFileName = "TitleData";

    private List<ManifestEntry>? _remoteManifest;
    private Dictionary<string, string> _cachedTitleData = [];

    /// <summary>All tables have been read. Later retrievals read them again only if one has changed.</summary>
    private bool _hasAllData;

    /// <summary>Lets others add to a request what they want to know.</summary>
    public event Action<GetPlayerCombinedInfoRequestParams>? WillRequestDataEvent;

    internal static string TitleDataPath => Path.Combine(Files.DataFolder, TitleDataFileName);

    /// <summary>Loads what every screen and battle needs. Again at every start of the client.</summary>
    public void Initialize()
    {
        BattleTemplate = Assets.Get<Template>(TemplateFolder + "Battle");
        PlayerTemplate = Assets.Get<Template>(TemplateFolder + "Player");
        MonsterTemplate = Assets.Get<Template>(TemplateFolder + "Monster");
        if (NetUtils.IsDedicatedServer)
            return;
        AttributeIcons = [.. Assets.GetAll<Sprite>("Art/attributeIcons")];
        SkillIcons = LoadNumberedIcons("Art/skillIcons_2");
        EggSprites = [.. Assets.GetAll<Sprite>("Art/Eggs")];
        var chests = Assets.LoadAll<Sprite>("ChestSprites");
        if (chests.IsValid)
            chests.OnCompleted(_ => Keep(chests, sprites => ChestSprites = [.. sprites]));
        else
            Log.Error("chestSprites failed to load");
    }

    /// <summary>Asks for the player's record and brings the tables up to date. Calls back once.</summary>
    public void ClientStartRequestingData(Action<bool, GetPlayerCombinedInfoResultData?> callback)
    {
        var request = new GetPlayerCombinedInfoRequestParams { GetTitleData = true };
        request.TitleDataKeys = [ManifestKey, ConfigKey, "ShowRatePopupConfig"];
        WillRequestDataEvent?.Invoke(request);
        request.GetUserAccountInfo = true;
        var service = OnlineServiceHelper.Instance;
        service.GetPlayerCombinedInfo(service.PlayerInfo.PlayerId, request, OnDataRetrieved);

        void OnDataRetrieved(bool success, GetPlayerCombinedInfoResultData? record)
        {
            if (!success || record == null || !request.IsAnsweredBy(record))
            {
                Log.Error("[GameDataManager] OnDataRetrieved Error");
                callback(false, null);
                return;
            }
            var titleData = record.TitleData ?? [];
            ReadRemoteConfig(titleData);
            if (titleData.TryGetValue(ManifestKey, out var text) && ReadManifest(text) is { } manifest)
                _remoteManifest = manifest;
            else
                Log.Error("Remote manifest not found!");
            UpdateTitleData(complete => callback(complete, record));
        }
    }

    /// <summary>Clears all data of the current title, since each title has version numbers of its own.</summary>
    public void Reset()
    {
        ForgetTables();
        _cachedTitleData = [];
        _remoteManifest = null;
        Files.Delete(TitleDataPath);
        Preferences.SetText(CachedCatalogKey, "");
    }

    /// <summary>Lets the next retrieval read the cache and compare versions again, as after a start.</summary>
    internal void ForgetTables() => _hasAllData = false;

    /// <summary>Fetches what has been published since the tables were read. Without news, they stay as they are.</summary>
    internal void UpdateTitleData(Action<bool> callback)
    {
        if (!_hasAllData)
            _cachedTitleData = ReadCache();
        var localManifest = _cachedTitleData.TryGetValue(ManifestKey, out var text) ? ReadManifest(text) : null;
        var changed = DataUtils.DiffManifests(localManifest, _remoteManifest);
        if (changed.Count == 0)
        {
            Log.Info("[GameDataManager] All title data is up to date");
            Use(null);
            return;
        }
        changed.Add(ManifestKey);
        Log.Info("[GameDataManager] Found new title data versions. Retrieving: {0}", string.Join(", ", changed));
        OnlineServiceHelper.Instance.GetTitleData(changed, (_, fetched) =>
        {
            // The manifest that came may be newer than the one compared. With it, or with a table that did not come, a table that is
            // still to be fetched would count as up to date.
            if (fetched?.ContainsKey(ManifestKey) == true)
                fetched[ManifestKey] = Json.Write(_remoteManifest!.Where(entry => !IsMissing(entry.DataName, fetched)));
            Use(fetched);
        });

        void Use(Dictionary<string, string>? fetched)
        {
            var hasNews = fetched != null && changed.Exists(table => table != ManifestKey && fetched.ContainsKey(table));
            if (!_hasAllData || hasNews)
                _hasAllData = ParseNewTitleData(fetched);
            callback(_hasAllData);
        }

        bool IsMissing(string table, Dictionary<string, string> fetched) => changed.Contains(table) && !fetched.ContainsKey(table);
    }

    private static Dictionary<string, string> ReadCache()
    {
        if (!Files.Exists(TitleDataPath))
            return [];
        try
        {
            var cache = Json.Read<Dictionary<string, string>>(Files.ReadText(TitleDataPath)) ?? [];
            return cache.GetValueOrDefault(OwnerKey) == GameConfig.CacheOwner ? cache : [];
        }
        catch (Exception exception)
        {
            Log.Warning("[GameDataManager] the title data cache cannot be used: {0}", exception.Message);
            return [];
        }
    }

    private void WriteCache()
    {
        _cachedTitleData[OwnerKey] = GameConfig.CacheOwner;
        try
        {
            Files.WriteText(TitleDataPath, Json.Write(_cachedTitleData));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("[GameDataManager] the title data cache cannot be written: {0}", exception.Message);
        }
    }

    private static List<ManifestEntry>? ReadManifest(string text) =>
        DataUtils.ReadJson(text, ManifestKey, json => UsableEntries.Read<ManifestEntry>(json, ManifestKey))
            ?.FindAll(entry => entry.DataName != null);
}
