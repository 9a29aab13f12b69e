using System.Security.Cryptography;
using System.Text;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>The title data: the game's tables, their versions, the configuration and the seasons.</summary>
public sealed class TitleData
{
    /// <summary>The version at minute 0 of Unix time: above those of older stores, which counted its seconds.</summary>
    private const int FirstVersion = 2_000_000_000;

    private readonly Dictionary<string, string> _texts = new(GameTables.Texts);
    private readonly List<TitleNewsItem> _news = ReadNews("news.json");
    private readonly List<TitleNewsItem> _spanishNews = ReadNews("news.es.json");

    /// <param name="echoPort">Where this machine answers latency probes.</param>
    public TitleData(StoreTransaction transaction, int echoPort, ServerSettings settings)
    {
        var versions = GameTables.Texts.Select(table => new ManifestEntry
        {
            DataName = table.Key,
            Version = GetVersion(transaction, table.Key, table.Value),
        });
        _texts["Manifest"] = Json.Write(versions);
        _texts["CatalogManifest"] = GetVersion(transaction, "Catalogue", Json.Write(Catalogue.Items)).ToString();
        _texts["Config"] = Json.Write(MakeConfig(echoPort, settings));
    }

    /// <summary>
    /// In English for a language that has no news of its own. They hold in every season, and carry the date of its first day.
    /// </summary>
    public List<TitleNewsItem> GetNews(string? language)
    {
        var news = "es".Equals(language, StringComparison.OrdinalIgnoreCase) ? _spanishNews : _news;
        return news.ConvertAll(item => new TitleNewsItem
        {
            NewsId = item.NewsId,
            Title = item.Title,
            Body = item.Body,
            Timestamp = Seasons.GetStart(),
        });
    }

    /// <summary>The texts of these keys, as far as they exist; all of them without keys.</summary>
    public Dictionary<string, string> Get(StoreTransaction transaction, List<string>? keys)
    {
        var texts = _texts.Where(text => keys == null || keys.Contains(text.Key)).ToDictionary();
        Add("SeasonsData", () => Json.Write(Seasons.GetRunning()));
        Add("HallOfFame", () => Json.Write(Seasons.GetHallOfFame(transaction)));
        return texts;

        void Add(string key, Func<string> make)
        {
            if (keys == null || keys.Contains(key))
                texts[key] = make();
        }
    }

    private static List<TitleNewsItem> ReadNews(string file) => Json.Read<List<TitleNewsItem>>(Files.ReadText("Assets/Data/" + file))!;

    /// <summary>
    /// The minute in which this store first saw the content. Counting from 1 would leave clients on old tables whenever the store is new,
    /// and seconds would outgrow the 32 bits that clients read in 2038.
    /// </summary>
    private static int GetVersion(StoreTransaction transaction, string name, string content)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(content));
        var now = FirstVersion + (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalMinutes;
        transaction.Execute($"""
            INSERT INTO title_versions VALUES ({name}, {hash}, {now})
            ON CONFLICT DO UPDATE SET hash = excluded.hash, version = max(excluded.version, version + 1) WHERE hash <> excluded.hash
            """);
        return transaction.Value<int>($"SELECT version FROM title_versions WHERE name = {name}");
    }

    private static JObject MakeConfig(int echoPort, ServerSettings settings)
    {
        const string host = "127.0.0.1";
        var config = JObject.Parse(Files.ReadText(GameTables.ConfigFile));
        config["matchmakerIP"] = "http://" + host;
        config["socialServerIP"] = host;
        config["REGION_DEFS"] = JArray.FromObject(new[] { new RegionDef { RegionCode = "local", Host = host, Port = echoPort } });
        // A game with a fast clock must wait as long for a busy machine as a real one does.
        if (settings.Speed > 1)
            config[nameof(GameConfig.SOCIAL_CONN_TIMEOUT)] = GameConfig.SOCIAL_CONN_TIMEOUT * settings.Speed;
        if (settings.BattleTimeout is { } timeout)
            config[nameof(GameConfig.GAME_SERVER_CONN_TIMEOUT)] = timeout;
        return config;
    }
}
