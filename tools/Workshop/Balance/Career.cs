using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Workshop;

/// <summary>
/// A player from the first launch on, who plays two hours an evening, wins half of the battles and does at once what can be done.
/// </summary>
internal sealed class Career
{
    private const double EveningHours = 2;
    private const string LearnSkill = "learnSkill";

    /// <summary>Search, battle, result, and a look at the menu.</summary>
    private static readonly TimeSpan BattleTime = TimeSpan.FromMinutes(2.5);

    private readonly Store _store;
    private readonly Random _random;
    private readonly string _id;
    private readonly SteppedTime _time;
    private double _hours;
    private int _battles;
    private int _sinceLastNews;

    public Career(Store store, int seed)
    {
        _store = store;
        _random = new(seed);
        Clock.Provider = _time = new SteppedTime(new DateTimeOffset(2026, 1, 5, 19, 0, 0, TimeSpan.Zero));
        _id = store.Run(transaction => NewPlayers.Create(transaction, "0").Id);
    }

    /// <summary>What the team has reached on average, by the hours played.</summary>
    public Dictionary<int, double> Levels { get; } = [];

    /// <summary>The most battles of the first evening between two things to open, learn, raise or hatch.</summary>
    public int LongestDrought { get; private set; }

    public double FirstFinalForm { get; private set; } = double.PositiveInfinity;

    public double AllLines { get; private set; } = double.PositiveInfinity;

    public double FiveAtLastLevel { get; private set; } = double.PositiveInfinity;

    private static GameDataManager Data => GameDataManager.Instance;

    public void Play(int hours)
    {
        PlayTutorial();
        while (_hours < hours)
        {
            Try("RequestDailyChest");
            Try("GetAdReward");
            do
            {
                Fight(hasWon: _battles++ % 2 == 0);
                DoEverything();
                if (_hours <= EveningHours)
                    LongestDrought = Math.Max(LongestDrought, _sinceLastNews);
                Note();
            }
            while (_hours % EveningHours > BattleTime.TotalHours / 2);
            _time.Advance(3600 * (24 - EveningHours));
        }
    }

    private void PlayTutorial()
    {
        while (Change(TutorialProgress.GetStep) is { } step)
        {
            if (step is TutorialStep.WinBattle battle)
            {
                Fight(hasWon: true, battle);
                continue;
            }
            _time.Advance(10);
            switch (step)
            {
                case TutorialStep.ChooseStarter:
                    Try("RequestStarter", new { StarterMonsterIndex = _random.Next(3) });
                    break;
                case TutorialStep.LevelUp:
                    Raise();
                    break;
                case TutorialStep.OpenChest or TutorialStep.OpenEgg:
                    OpenContainers();
                    break;
                default:
                    Change(player => TutorialProgress.TryComplete(player, step));
                    break;
            }
        }
    }

    private void Fight(bool hasWon, TutorialStep.WinBattle? step = null)
    {
        var duration = step == null ? BattleTime : TimeSpan.FromMinutes(2);
        _time.Advance(duration.TotalSeconds);
        _hours += duration.TotalHours;
        _sinceLastNews++;
        var fame = Change(player => player.GetStatistic(GameConfig.FAME_KEY));
        var bot = _store.Run(transaction => transaction.Value<string>($"""
            SELECT player FROM statistics JOIN players ON id = player
            WHERE is_bot AND statistics.name = {GameConfig.FAME_KEY}
            ORDER BY abs(value - {fame}) LIMIT 1
            """))!;
        var match = new Match("1", CreateContestant(_id, "ticket"), CreateContestant(bot, null)) { Tutorial = step };
        if (hasWon)
            BattleRewards.Save(_store, match, Battle.BattleResult.Team_0_Won, [5, 3]);
        else
            BattleRewards.Save(_store, match, Battle.BattleResult.Team_1_Won, [3, 5]);
    }

    private static Contestant CreateContestant(string id, string? ticket) =>
        new() { Player = new() { PlayerId = id, UserName = "" }, Team = new(), Ticket = ticket };

    private void DoEverything()
    {
        OpenContainers();
        while (Raise()) { }
    }

    private void OpenContainers()
    {
        foreach (var item in Change(player => player.GetItems()).Where(item => item.ItemClass is UserData.ChestClass or UserData.EggClass))
        {
            if (Try("UseContainer", new { item.ItemInstanceId, action = "open" }))
                _sinceLastNews = 0;
            else
                Try("UseContainer", new { item.ItemInstanceId, action = "unlock" });
        }
    }

    /// <summary>Buys what the player wants most for its price: growth rather than skills.</summary>
    private bool Raise()
    {
        var user = Change(player => player.ReadUserData());
        var team = user.Teams[0].monsterEntries.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM).Select(user.GetCorrespondingPoolEntry);
        var offers = team
            .SelectMany(monster => GetOffers(monster!))
            .Where(offer => offer.Gold <= user.Gold)
            .OrderBy(offer => offer.Script == LearnSkill ? 2 * offer.Gold : offer.Gold);
        if (offers.FirstOrDefault() is not { Script: { } script } best || !Try(script, best.Arguments))
            return false;
        _sinceLastNews = 0;
        return true;
    }

    private static IEnumerable<(int Gold, string Script, object Arguments)> GetOffers(MonsterData monster)
    {
        if (Data.GetDueEvolution(monster) is { } evolution)
            yield return (evolution.gold, "EvolveMonster", new { monsterItemId = monster.monsterUID });
        else if (Data.GetLevelUpPrice(monster) is { } price && Data.GetCandyForNextLevel(monster) >= price.Candy)
            yield return (price.Gold, "LevelUpMonster", new { monsterItemId = monster.monsterUID });
        foreach (var row in Data.MonsterSkillDefs)
        {
            var isForSale = row.MonsterRaceID == monster.monsterRaceID && row.Price > 0 && row.MinLevel <= monster.level;
            if (isForSale && !monster.HasLearnedSkill(row.SkillId))
                yield return (row.Price, LearnSkill, new { monsterItemId = monster.monsterUID, skillId = row.SkillId });
        }
    }

    private void Note()
    {
        var monsters = Change(player => player.ReadUserData()).MonsterPool;
        Levels.TryAdd((int)_hours, monsters.Select(monster => monster.level).OrderDescending().Take(5).Average());
        if (monsters.Exists(IsFinalForm))
            FirstFinalForm = Math.Min(FirstFinalForm, _hours);
        if (Change(EggScripts.GetMissingRaces).Count == 0)
            AllLines = Math.Min(AllLines, _hours);
        if (monsters.Count(monster => monster.level == GameConfig.MONSTER_MAXLEVEL) >= 5)
            FiveAtLastLevel = Math.Min(FiveAtLastLevel, _hours);
    }

    /// <summary>One that has evolved, and will not again.</summary>
    private static bool IsFinalForm(MonsterData monster) =>
        Data.MonsterEvolutionDefs.Exists(row => row.evoMonsterRaceID == monster.monsterRaceID)
        && !Data.MonsterEvolutionDefs.Exists(row => row.monsterRaceID == monster.monsterRaceID);

    private T Change<T>(Func<PlayerRecord, T> work) => _store.Run(transaction => work(new(transaction, _id)));

    /// <returns>Whether the back end's script has agreed.</returns>
    private bool Try(string script, object? arguments = null)
    {
        try
        {
            Change(player => Scripts.Run(player, script, new(JToken.Parse(Json.Write(arguments ?? new object())))));
            return true;
        }
        catch (ScriptRefusedException)
        {
            return false;
        }
    }
}
