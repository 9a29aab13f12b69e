using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// Simulates battles of bots and strategies, without clients and as fast as possible. The same seed gives the same battles.
/// </summary>
public sealed class BotBattles : IDisposable
{
    private readonly Store _store = new(":memory:");
    private readonly List<Task> _savings = [];
    private double _seconds;

    public BotBattles(int seed)
    {
        Random = new(seed);
        BattleEntitySystem.Initilalize();
        NetServer.IsActive = true;
    }

    /// <summary>The source of all randomness.</summary>
    public Random Random { get; }

    public int Played { get; private set; }

    /// <summary>Seconds that a battle has lasted on average.</summary>
    public double AverageTime => _seconds / Played;

    /// <summary>How many battles have timed out.</summary>
    public int TimedOut { get; private set; }

    /// <summary>The most seconds out of 10 in which a player could not act, in any battle so far.</summary>
    public float LongestBlock { get; private set; }

    /// <summary>The most damage of one hit so far, in percent of full health.</summary>
    public float HardestBlow { get; private set; }

    /// <summary>The skills that have been cast. A copy counts for the skill that made it.</summary>
    public HashSet<SkillDef> UsedSkills { get; } = [];

    /// <summary>The form of each line at a level.</summary>
    public static string[] GetRaces(int level) =>
        [.. GameDataManager.Instance.GetAllNonEvolvedMonsters()!.Select(race => BattleTeams.Evolve(race.monsterRaceID, level))];

    /// <summary>The percentage that bots with five of a race win; a draw counts half.</summary>
    /// <param name="skill">One that all have who can use it.</param>
    /// <param name="enemyRace">Without one they meet the mixed teams that players get.</param>
    public double GetWinRate(int battles, string race, int level, SkillDef? skill = null, string? enemyRace = null) =>
        GetWinRate(battles, () => new(CreateTeam(race, level, skill)),
            enemyRace == null ? CreateEqualBot : _ => new(CreateTeam(enemyRace, level, null)));

    /// <summary>The percentage that a side wins; a draw counts half.</summary>
    /// <param name="createEnemy">Gets the side that it will meet.</param>
    internal double GetWinRate(int battles, Func<Side> create, Func<Side, Side> createEnemy)
    {
        var wins = 0.0;
        for (var i = 0; i < battles; i++)
        {
            var side = create();
            wins += Play(side, createEnemy(side));
        }
        return 100 * wins / battles;
    }

    /// <summary>The bot that a side would be given as its opponent in the last arena.</summary>
    internal Side CreateEqualBot(Side side) => new(BattleTeams.CreateForBot(side.Team, random: Random));

    /// <summary>The bot that a side with this fame would be given.</summary>
    internal Side CreateBot(Side side, int fame)
    {
        var arena = GameDataManager.Instance.GetArenaForFame(fame);
        return new(BattleTeams.CreateForBot(side.Team, arena, fame, Random)) { Hesitation = Handicap.GetHesitation(fame) };
    }

    public void Dispose()
    {
        Task.WaitAll(_savings);
        NetServer.Stop();
        _store.Dispose();
    }

    internal static Contestant CreateBot(MonsterTeamInBattle team, float hesitation = 0) =>
        new() { Player = new() { UserName = "Bot", PlayerId = "", IsBot = true }, Team = team, Hesitation = hesitation };

    private MonsterTeamInBattle CreateTeam(string race, int level, SkillDef? skill) =>
        BotMonsters.CreateTeam(Enumerable.Repeat((race, level), MonsterTeamData.MAX_MONSTERS_PER_TEAM), Random, skill);

    /// <returns>1 if the first side wins, 0 if it loses, a half for a draw.</returns>
    private double Play(Side first, Side second)
    {
        var match = new Match("1", CreateBot(first.Team, first.Hesitation), CreateBot(second.Team, second.Hesitation));
        var room = new Room(match, _store) { Random = Random };
        var strategies = new List<Strategy>();
        foreach (var (fighter, side) in room.Fighters.Zip([first, second]))
        {
            fighter.IsBotPaused = side.Play != null;
            if (side.Play?.Invoke(fighter) is { } strategy)
                strategies.Add(strategy);
        }
        var watches = Array.ConvertAll(room.Fighters, fighter => new FighterWatch(fighter));
        room.Battle.CurrentState = Battle.States.PREBATTLE;
        while (!room.IsFighting)
            room.Step();
        while (room.IsFighting)
        {
            strategies.ForEach(strategy => strategy.Step());
            room.Step();
            foreach (var watch in watches)
                watch.Step();
            NoteUsedSkills(room);
        }
        Played++;
        _seconds += room.Battle.CurrentBattleTime;
        if (room.Fighters.All(fighter => fighter.MonstersAlive > 0))
            TimedOut++;
        LongestBlock = Math.Max(LongestBlock, watches.Max(watch => watch.LongestBlock));
        HardestBlow = Math.Max(HardestBlow, watches.Max(watch => watch.HardestBlow));
        var lead = room.Fighters[0].MonstersAlive - room.Fighters[1].MonstersAlive;
        _savings.Add(room.Saving);
        room.Close();
        return (1 + Math.Sign(lead)) / 2.0;
    }

    private void NoteUsedSkills(Room room)
    {
        foreach (var monster in room.Battle.Monsters)
        {
            if (monster.CurrentStateTag == StateTags.CAST && monster.GetDealtSkill(monster.CurrentSkillIndex)?.SkillDef is { } skill)
                UsedSkills.Add(skill);
        }
    }
}
