/*
 * Holds a player's profile: identity, match record, fame and progress. The copy constructor makes
 * a second profile field by field, and GetStatisticsDataArray turns the numbers into named
 * statistics for the back end.
 */
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>A player's profile.</summary>
public class OnlinePlayerInfo
{
    public string DisplayName = "";
    public string PlayerId = "";
    /// <summary>Empty for an account known only by its device.</summary>
    public string? Email = "";
    public int TrainerSkinId;
    public int TutorialProgress;
    public bool isBot;
    public bool AbleToIgnoreBots;
    public int Wins;
    public int Loses;
    public int Trophies;
    public int Fame;
    public int StartingFame;
    public int CompMatchesWonToday;
    public int ArenaLevel;
    public PlayerBattleLog BattleLog = new();

    public OnlinePlayerInfo()
    {
    }

    /// <summary>Copies the profile; both share the battle log.</summary>
    public OnlinePlayerInfo(OnlinePlayerInfo other)
    {
        // Each field is copied by hand, so a new field must be added here too or copies will hold
        // its default.
        DisplayName = other.DisplayName;
        PlayerId = other.PlayerId;
        Email = other.Email;
        TrainerSkinId = other.TrainerSkinId;
        TutorialProgress = other.TutorialProgress;
        isBot = other.isBot;
        AbleToIgnoreBots = other.AbleToIgnoreBots;
        Wins = other.Wins;
        Loses = other.Loses;
        Trophies = other.Trophies;
        Fame = other.Fame;
        StartingFame = other.StartingFame;
        CompMatchesWonToday = other.CompMatchesWonToday;
        ArenaLevel = other.ArenaLevel;
        BattleLog = other.BattleLog;
    }

    /// <summary>
    /// Worked out from TutorialProgress, so it is kept out of the JSON. A negative progress counts
    /// as outside the tutorial, just as the finished value does.
    /// </summary>
    [JsonIgnore]
    public bool IsInTutorial => TutorialProgress is >= 0 and not UserData.TutorialFinished;

    /// <summary>
    /// Fame is listed under two keys, the shown and the hidden one, with the same value. Trophies
    /// and StartingFame are not among the statistics.
    /// </summary>
    public List<StatisticsData> GetStatisticsDataArray() =>
    [
        new() { Name = "Wins", Value = Wins },
        new() { Name = "Loses", Value = Loses },
        new() { Name = GameConfig.FAME_KEY, Value = Fame },
        new() { Name = GameConfig.FAME_HIDDEN_KEY, Value = Fame },
        new() { Name = GameConfig.COMPETITIVE_MATCHES_WON_TODAY_KEY, Value = CompMatchesWonToday },
        new() { Name = GameConfig.ARENA_LEVEL_KEY, Value = ArenaLevel },
    ];
}
