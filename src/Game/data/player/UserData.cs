using System.Globalization;

namespace MonsterFive;

/// <summary>The signed-in player.</summary>
public partial class UserData
{
    public const int MAX_TEAMS = 5;

    /// <summary>The <see cref="tutorialProgress"/> of a player who has finished the tutorial.</summary>
    public const int TutorialFinished = 100;

    /// <summary>Progress from here on belongs to no step, so it also means that the tutorial is over.</summary>
    internal const int TutorialStepCount = 18;

    internal const string InboxKey = "MessageInbox";

    private string _displayName;
    public string PlayerId;
    private int _gold;
    public int Gems;
    public int RainbowStones;
    public int Rank;
    public int Wins;
    public int Trophies;
    public int Fame;
    public int ArenaLevel = 1;

    /// <summary>The tutorial's step; 100 when it is finished.</summary>
    public int tutorialProgress;

    /// <summary>Whether the player may choose <see cref="ignoreBots"/>.</summary>
    public bool ableToIgnoreBots;
    public bool ignoreBots;

    /// <summary>True until an e-mail address is linked.</summary>
    public bool isAnonymousLogin = true;
    private string _emailAddr = "";
    public int trainerSkinID = -1;
    public int DailyKillsCount;
    public int TotalBattles;
    public short SelectedTeamIndex;
    public List<ItemInstanceData> Tickets = [];
    public List<MonsterData> MonsterPool = [];
    public List<MonsterTeamData> Teams = [];

    /// <summary>Instance id of the chest whose time is running; empty for none.</summary>
    public string ChestUnlocking = "";
    public EggUnlockingData? EggUnlocking;

    /// <summary>The battle that can be joined again, as the back end stored it.</summary>
    public string ReconnectionData = "";
    public DateTime ReconnectionDataTimeStamp;
    public List<ChestData> Chests = [];

    /// <summary>Oldest first.</summary>
    public List<EggData> Eggs = [];
    public List<MonsterSkinItemData> MonsterSkins = [];

    /// <summary>Start of the daily chest's period.</summary>
    public DateTime KoChestTimerOrigin;
    public List<string> SeenNews = [];
    public DateTime LastDailyRotationCalculatedTime;

    public DateTime LastAdReardReceivedTime;

    /// <summary>The back end has no teams yet, so the repaired ones are to be stored at once.</summary>
    public bool m_noTeamsInOnlineService;
    public Stack<PlayerInboxMessage> messageInbox = new();

    /// <summary>Told the new amount whenever <see cref="Gold"/> is set.</summary>
    public event Action<int>? OnGoldChangedEvent;

    public bool IsTutorialFinished => IsTutorialOver(tutorialProgress);

    /// <summary>Whether this progress, as the back end stores it, means that the tutorial is finished.</summary>
    public static bool IsTutorialOver(string? progress) =>
        int.TryParse(progress, CultureInfo.InvariantCulture, out var step) && IsTutorialOver(step);

    public string DisplayName
    {
        get => _displayName;
        set
        {
            _displayName = value;
            if (OnlineServiceHelper.Current?.PlayerInfo is { } info)
                info.DisplayName = value;
        }
    }

    public string EmailAddr
    {
        get => _emailAddr;
        set
        {
            _emailAddr = value;
            if (OnlineServiceHelper.Current?.PlayerInfo is { } info)
                info.Email = value;
        }
    }

    public int Gold
    {
        get => _gold;
        set
        {
            _gold = value;
            OnGoldChangedEvent?.Invoke(value);
        }
    }

    private static bool IsTutorialOver(int step) => step >= TutorialStepCount;
}
