using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Teams of a player who has bought nothing: default skills, and attribute points that went by themselves.</summary>
internal static class DefaultTeams
{
    /// <summary>Five monsters of different lines.</summary>
    public static MonsterTeamInBattle CreateMixed(int level, Random random)
    {
        var races = BotBattles.GetRaces(level);
        random.Shuffle(races);
        return Create(races.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM), level);
    }

    /// <summary>What the academy leaves a new player with: the first monster, which has grown, and those from its eggs.</summary>
    public static MonsterTeamInBattle CreateNewcomers(Random random)
    {
        var starters = EggScripts.CommonRaces.ToArray();
        random.Shuffle(starters);
        var team = Create([starters[0], .. EggScripts.TutorialRaces, starters[1]], level: 1);
        team.SetMonster(0, BotMonsters.Create(starters[0], level: 2));
        return team;
    }

    /// <param name="choose">Changes the skills of each monster, or spends its points.</param>
    public static MonsterTeamInBattle Create(IEnumerable<string> races, int level, Action<MonsterData>? choose = null)
    {
        var team = new MonsterTeamInBattle { name = "" };
        foreach (var (slot, race) in races.Index())
            team.SetMonster(slot, BotMonsters.Create(race, level, choose));
        return team;
    }

    /// <summary>Puts a skill in the place of the last one, unless the monster has it by itself.</summary>
    public static void Learn(MonsterData monster, SkillDef skill)
    {
        if (!Enumerable.Range(0, MonsterData.TurboSlot).Any(slot => monster.GetSkill(slot) == skill.id))
            monster.SetSkill(MonsterData.TurboSlot - 1, skill.id);
    }
}
