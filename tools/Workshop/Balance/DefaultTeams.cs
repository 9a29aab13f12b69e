using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Teams of a player who has bought nothing: default skills, and attribute points that went by themselves.</summary>
internal static class DefaultTeams
{
    /// <summary>Five monsters of different lines.</summary>
    /// <param name="choose">Changes the skills of each monster, or spends its points.</param>
    public static MonsterTeamInBattle CreateMixed(int level, Random random, Action<MonsterData>? choose = null)
    {
        var races = BotBattles.GetRaces(level);
        random.Shuffle(races);
        return Create(races.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM), level, choose);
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

    /// <inheritdoc cref="CreateMixed"/>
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

    /// <summary>Puts skills in the place of the first ones, and spends all points on the attribute of the first.</summary>
    public static void Prefer(MonsterData monster, params SkillDef[] skills)
    {
        var chosen = skills.Select(skill => skill.id).ToArray();
        var others = Enumerable.Range(0, MonsterData.TurboSlot).Select(monster.GetSkill).Except(chosen);
        foreach (var (slot, id) in chosen.Concat(others.TakeLast(MonsterData.TurboSlot - chosen.Length)).Index())
            monster.SetSkill(slot, id);
        monster.attributeLevels = [];
        BotMonsters.Specialise(monster, skills[0].attribute);
    }
}
