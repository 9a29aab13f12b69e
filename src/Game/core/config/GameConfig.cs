using System.Runtime.CompilerServices;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>The settings of the whole process. Data retrieval overwrites some of them with the remote configuration.</summary>
public static partial class GameConfig
{
    public static int DEBUG_SHOWPERF = 0;
    public static string CUSTOM_ID = "";
    /// <summary>Goes into the digest that names this device's player.</summary>
    public static string CUSTOM_ID_SALT = "monster-five-1";
    public static int SHOW_NETDEBUG = 0;

    public static string FAKE_SERVICE_NAME = "FAKE_SERVICE";
    public static string TEST_SERVICE_NAME = "TEST_SERVICE";
    public static string PLAYFAB_SERVICE_NAME = "PLAYFAB_SERVICE";
    public static string ONLINE_SERVICE_NAME = PLAYFAB_SERVICE_NAME;
    public static string TITLE_ID = "local";
    /// <summary>Where the hosted back end answers. "{0}" stands for the title id, as in "https://{0}.playfabapi.com".</summary>
    public static string PLAYFAB_SERVICE_ADDRESS = "http://127.0.0.1:5000";

    public static int OVERRIDE_SOCIAL_ADDRESS = 0;
    public static string SOCIAL_SERVER_IP = "";
    public static int SOCIAL_SERVER_PORT = 14242;
    /// <summary>Seconds.</summary>
    public static float SOCIAL_CONN_TIMEOUT = 26;
    /// <summary>Seconds between pings.</summary>
    public static float SOCIAL_PING_TIMEOUT = 5;

    /// <summary>Milliseconds.</summary>
    public static uint GAME_SERVER_CONN_TIMEOUT = 4000;
    /// <summary>Milliseconds.</summary>
    public static uint GAME_SERVER_PING_TIMEOUT = 350;
    public static float ENTITY_SEND_RATE = 0.25f;
    public static ushort GAME_SERVER_MAX_SENT_MESSAGE_QUEUE_SIZE = 300;
    public static string GAME_SERVER_REGION_CODE = "eu-west-3";
    public static short ROOM_MAX_PLAYERS = 2;

    public static List<RegionDef>? REGION_DEFS;
    public static uint PING_COUNT_PER_REGION = 3;
    public static uint LATENCY_EVAL_INTERVAL_HOURS = 48;

    public static string MATCHMAKING_SERVICE_NAME = "HTTP_MM_SERVICE";
    public static int OVERRIDE_MATCHMAKING_ADDRESS = 0;
    public static string MATCHMAKING_SERVICE_ADDRESS = "";
    public static int MATCHMAKING_SERVICE_PORT = 5000;
    /// <summary>Seconds for which a lost battle can be joined again.</summary>
    public static float MATCH_TICKET_CLIENT_EXPIRATION = 360;

    public static string SYSTEM_STATUS = "OK";
    public static ShowRatePopupConfig? SHOW_RATE_POPUP_CONFIG;
    /// <summary>The web page where the game is updated and rated; empty for none.</summary>
    public static string STORE_PAGE_ADDRESS = "";
    /// <summary>The invitation to the players' chat; empty for none.</summary>
    public static string COMMUNITY_CHAT_ADDRESS = "";

    public static bool DISABLE_BOTS_ALLOWED = true;
    /// <summary>Seconds that a monster change takes in battle.</summary>
    public static float TOTAL_CHANGE_TIME = 2.2f;
    /// <summary>Seconds.</summary>
    public static float PATIENT_STYLE_TIMER = 15;
    public static string MONSTER_ID_PREFIX = "Monster_";
    public static int MONSTER_MAXLEVEL = 10;
    public const int MAX_TEAM_COST = 500;

    /// <summary>What battle chests usually take. Each has its own <see cref="ChestDef.unlockTimeInSeconds"/>, which counts.</summary>
    public static int BATTLE_CHEST_OPENTIME_MINUTES = 120;
    public static int GEMS_PRICE_PER_HOUR = 6;
    public static int AD_CHEST_TIME_HOURS = 24;
    public static int BOT_SKIN_PROBABILITY = 50;
    public static int BOT_RECOLOR_PROBABILITY = 50;

    public static string CATALOG_VERSION = "Test_2";

    public static int FPS_LOG_INTERVAL = -1;
    /// <summary>Name of the lowest log type that is written.</summary>
    public static string LOG_FILTER_TYPE = "Log";
    /// <summary>Seconds between reports; negative for none.</summary>
    public static int SERVER_METRICS_LOG_INTERVAL = -1;
    public static int ENABLE_CONSOLE = 0;
    public static int ENABLE_SOCIAL_LOGS = 0;

    /// <summary>Raised when the player's own configuration has reached the preferences.</summary>
    public static event Action? UserConfigStoredEvent;

    /// <summary>The back end and title in use. What is cached from them says nothing about others.</summary>
    public static string CacheOwner => $"{PLAYFAB_SERVICE_ADDRESS} {TITLE_ID}";

    /// <summary>Gives every setting its default, once in a process.</summary>
    public static void Initialize() => RuntimeHelpers.RunClassConstructor(typeof(GameConfig).TypeHandle);

    /// <summary>Keeps what the back end configures for this player in the preferences, where the next start finds it too.</summary>
    public static void StoreUserConfig(JObject? userConfig)
    {
        StoreSwitch(SHOW_REPORT_BUTTON_KEY);
        StoreSwitch(ENABLE_REPORT_METRICS_KEY);
        StoreSwitch(ENABLE_LOG_FILE_KEY);
        Preferences.SetText(MIN_LOG_LEVEL_KEY, TextOf(MIN_LOG_LEVEL_KEY) ?? LOG_FILTER_TYPE);
        UserConfigStoredEvent?.Invoke();

        void StoreSwitch(string key) => Preferences.SetInt(key, "true".Equals(TextOf(key), StringComparison.OrdinalIgnoreCase) ? 1 : 0);

        string? TextOf(string key) => userConfig?[key] is { Type: not JTokenType.Null } value ? value.ToString() : null;
    }
}
