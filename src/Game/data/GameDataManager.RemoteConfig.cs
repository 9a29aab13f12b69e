/*
 * Chooses a configuration after each successful retrieval and copies its values into the static
 * GameConfig fields. ReadRemoteConfig prefers the new text, then the copy kept in Preferences,
 * then whatever _remoteConfig still holds from an earlier retrieval. From that choice it sets the
 * server addresses and hands the dictionary to ApplyRemoteConfig. Values pass through GetText and
 * are parsed one by one, so an unreadable entry does not stop the others.
 */
using System.Globalization;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>Settings that the back end sends with the player's record, taken over into <see cref="GameConfig"/>.</summary>
public partial class GameDataManager
{
    /// <summary>
    /// Null until a configuration has been read or found in the cache; a later failure leaves the
    /// last one in place.
    /// </summary>
    private Dictionary<string, JToken>? _remoteConfig;

    /// <summary>Where the last configuration that could be read is kept. Each title has its own, since one may lead to another.</summary>
    private static string CachedConfigKey => "CachedConfig_" + GameConfig.TITLE_ID;

    private void ReadRemoteConfig(IReadOnlyDictionary<string, string> titleData)
    {
        if (!titleData.TryGetValue(ConfigKey, out var text))
            Log.Error("Remote config file not found!");
        // An empty object counts as unreadable too, so "{}" falls through to the cached copy.
        if (text != null && ReadSetting<Dictionary<string, JToken>>(text, ConfigKey) is { Count: > 0 } config)
        {
            _remoteConfig = config;
            // The owner is stamped before writing because ReadCachedConfig accepts only a copy
            // with the current owner. Saving must also precede ApplyRemoteConfig, which may change
            // TITLE_ID and with it CachedConfigKey.
            config[OwnerKey] = GameConfig.CacheOwner;
            Preferences.SetText(CachedConfigKey, Json.Write(config));
        }
        else if (ReadCachedConfig() is { } former)
        {
            Log.Warning("[GameDataManager] the new configuration cannot be used: the former stays");
            _remoteConfig = former;
        }

        // Only an override of 0 lets the configuration decide; any other value leaves the address
        // alone.
        if (GameConfig.OVERRIDE_MATCHMAKING_ADDRESS == 0)
            GameConfig.MATCHMAKING_SERVICE_ADDRESS = GetAddress("matchmakerIP");
        if (GameConfig.OVERRIDE_SOCIAL_ADDRESS == 0)
            GameConfig.SOCIAL_SERVER_IP = GetAddress("socialServerIP");
        if (_remoteConfig != null)
            ApplyRemoteConfig(_remoteConfig);
    }

    internal static void ApplyRemoteConfig(Dictionary<string, JToken> config)
    {
        // Unlike the settings below, an absent status does not keep its present value but returns
        // to "OK".
        GameConfig.SYSTEM_STATUS = TextOf("SYSTEM_STATUS") ?? "OK";
        // The key contains the client's version: version 1.2.0 looks for TITLE_ID_1.2.0.
        if (TextOf("TITLE_ID_" + Application.Version) is { } title)
            GameConfig.TITLE_ID = title;
        // An absent key keeps the present count, but TryParse writes 0 into the field when the
        // text is no number.
        if (TextOf("PING_COUNT_PER_REGION") is { } pings)
            uint.TryParse(pings, CultureInfo.InvariantCulture, out GameConfig.PING_COUNT_PER_REGION);
        if (TextOf("LATENCY_EVAL_INTERVAL_HOURS") is { } interval)
            uint.TryParse(interval, CultureInfo.InvariantCulture, out GameConfig.LATENCY_EVAL_INTERVAL_HOURS);
        GameConfig.SHOW_RATE_POPUP_CONFIG = Read("SHOW_RATE_POPUP_CONFIG", GameConfig.SHOW_RATE_POPUP_CONFIG);
        // Absent or unreadable gameplay settings become an empty dictionary, which changes
        // nothing.
        ApplyGameplay(Read<Dictionary<string, JToken>>("GAMEPLAY_CONFIG", null) ?? []);
        GameConfig.REGION_DEFS = Read("REGION_DEFS", GameConfig.REGION_DEFS);
        GameConfig.SOCIAL_CONN_TIMEOUT = Parse("SOCIAL_CONN_TIMEOUT", GameConfig.SOCIAL_CONN_TIMEOUT);
        GameConfig.SOCIAL_PING_TIMEOUT = Parse("SOCIAL_PING_TIMEOUT", GameConfig.SOCIAL_PING_TIMEOUT);
        GameConfig.GAME_SERVER_CONN_TIMEOUT = Parse("GAME_SERVER_CONN_TIMEOUT", GameConfig.GAME_SERVER_CONN_TIMEOUT);
        GameConfig.GAME_SERVER_PING_TIMEOUT = Parse("GAME_SERVER_PING_TIMEOUT", GameConfig.GAME_SERVER_PING_TIMEOUT);
        GameConfig.AD_CHEST_TIME_HOURS = Parse("AD_CHEST_TIME_HOURS", GameConfig.AD_CHEST_TIME_HOURS);
        GameConfig.BATTLE_CHEST_OPENTIME_MINUTES = Parse("BATTLE_CHEST_OPENTIME_MINUTES", GameConfig.BATTLE_CHEST_OPENTIME_MINUTES);
        // GetAccelerationPrice multiplies by this: at 10, a chest with 90 minutes left costs 15
        // gems.
        GameConfig.GEMS_PRICE_PER_HOUR = Parse("GEMS_PRICE_PER_HOUR", GameConfig.GEMS_PRICE_PER_HOUR);
        if (bool.TryParse(TextOf("DISABLE_BOTS_ALLOWED"), out var allowed))
            GameConfig.DISABLE_BOTS_ALLOWED = allowed;

        string? TextOf(string key) => GetText(config, key);

        // T follows from the type of the present value, which also stays when the key is absent or
        // its text does not parse.
        T Parse<T>(string key, T present) where T : IParsable<T> =>
            T.TryParse(TextOf(key), CultureInfo.InvariantCulture, out var value) ? value : present;

        // Works for nested JSON and for a string that contains JSON, since GetText turns both into
        // text to deserialize.
        T? Read<T>(string key, T? present) where T : class => TextOf(key) is { } text ? ReadSetting<T>(text, key) ?? present : present;
    }

    private static void ApplyGameplay(Dictionary<string, JToken> gameplay)
    {
        if (GetText(gameplay, "TOTAL_CHANGE_TIME") is { } change)
            float.TryParse(change, CultureInfo.InvariantCulture, out GameConfig.TOTAL_CHANGE_TIME);
        if (GetText(gameplay, "PATIENT_STYLE_TIMER") is { } timer)
            float.TryParse(timer, CultureInfo.InvariantCulture, out GameConfig.PATIENT_STYLE_TIMER);
    }

    private static Dictionary<string, JToken>? ReadCachedConfig()
    {
        var cached = ReadSetting<Dictionary<string, JToken>>(Preferences.GetText(CachedConfigKey), CachedConfigKey);
        return cached != null && GetText(cached, OwnerKey) == GameConfig.CacheOwner ? cached : null;
    }

    /// <summary>
    /// Gives an empty string, not null, when there is no configuration or no such key.
    /// </summary>
    private string GetAddress(string key)
    {
        if (_remoteConfig != null && GetText(_remoteConfig, key) is { } address)
            return address;
        Log.Error(key + " not found in the config file!");
        return "";
    }

    /// <summary>A value as text: itself, a number's digits, "True" or "False", or JSON. A null counts as absent.</summary>
    private static string? GetText(Dictionary<string, JToken> config, string key) =>
        config.TryGetValue(key, out var value) && value is { Type: not JTokenType.Null } ? value.ToString() : null;

    /// <summary>
    /// Turns any deserializing exception into null, so that callers can fall back to the cache or
    /// the present value.
    /// </summary>
    private static T? ReadSetting<T>(string text, string key) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception)
        {
            Log.Error($"Error deserializing {key} from remote config");
            return null;
        }
    }
}
