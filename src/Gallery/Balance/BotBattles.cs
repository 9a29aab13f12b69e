using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>Plays battles of bot against bot, without clients and as fast as it can. The same seed gives the same battles.</summary>
public sealed class BotBattles : IDisposable
{
    private readonly Store _store = new(":memory:");
    private readonly List<Task> _savings = [];
    private readonly Random _random;

    public BotBattles(int seed)
    {
        _random = new(seed);
        BattleEntitySystem.Initilalize();
        NetServer.IsActive = true;
    }

    public int Played { get; private set; }

    /// <summary>How many have run out of time.</summary>
    public int TimedOut { get; private set; }

    /// <summary>The skills that have been cast. A copy counts for the skill that made it.</summary>
    public HashSet<SkillDef> UsedSkills { get; } = [];

    /// <summary>The form of each line at a level.</summary>
    public static string[] GetRaces(int level) =>
        [.. GameDataManager.Instance.GetAllNonEvolvedMonsters()!.Select(race => BattleTeams.Evolve(race.monsterRaceID, level))];

    /// <summary>The percentage that five of a race win; a draw counts half.</summary>
    /// <param name="skill">One that all have who can use it.</param>
    /// <param name="enemyRace">Without one they meet the mixed teams that players get.</param>
    public double GetWinRate(int battles, string race, int level, SkillDef? skill = null, string? enemyRace = null)
    {
        var wins = 0.0;
        for (var i = 0; i < battles; i++)
        {
            var team = CreateTeam(race, level, skill);
            var enemy = enemyRace == null ? BattleTeams.CreateForBot(team, random: _random) : CreateTeam(enemyRace, level, null);
            // Team 0 acts first in every step, so the sides take turns.
            wins += i % 2 == 0 ? Play(team, enemy) : 1 - Play(enemy, team);
        }
        return 100 * wins / battles;
    }

    public void Dispose()
    {
        Task.WaitAll(_savings);
        NetServer.Stop();
        _store.Dispose();
    }

    internal static Contestant CreateBot(MonsterTeamInBattle team) =>
        new() { Player = new() { UserName = "Bot", PlayerId = "", IsBot = true }, Team = team };

    private MonsterTeamInBattle CreateTeam(string race, int level, SkillDef? skill) =>
        BotMonsters.CreateTeam(Enumerable.Repeat((race, level), MonsterTeamData.MAX_MONSTERS_PER_TEAM), _random, skill);

    /// <returns>1 if the first team wins, 0 if it loses, a half for a draw.</returns>
    private double Play(MonsterTeamInBattle first, MonsterTeamInBattle second)
    {
        var room = new Room(new("1", CreateBot(first), CreateBot(second)), _store) { Random = _random };
        room.Battle.CurrentState = Battle.States.PREBATTLE;
        while (!room.IsFighting)
            room.Step();
        while (room.IsFighting)
        {
            room.Step();
            foreach (var monster in room.Battle.Monsters)
            {
                if (monster.CurrentStateTag == StateTags.CAST && monster.GetDealtSkill(monster.CurrentSkillIndex)?.SkillDef is { } skill)
                    UsedSkills.Add(skill);
            }
        }
        Played++;
        if (room.Fighters.All(fighter => fighter.MonstersAlive > 0))
            TimedOut++;
        var lead = room.Fighters[0].MonstersAlive - room.Fighters[1].MonstersAlive;
        _savings.Add(room.Saving);
        room.Close();
        return (1 + Math.Sign(lead)) / 2.0;
    }
}
