using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>A player who can use every skill: one monster of each race, at its form's last level and with all its skills.</summary>
internal static class SoakAccount
{
    private const int TopLevel = 10;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <param name="number">Players with numbers in a row begin in the arenas in turn.</param>
    public static void Create(StoreTransaction transaction, string device, int number)
    {
        var player = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
        Accounts.Link(player, device);
        player.SetFame(Data.RankDefs[number % Data.RankDefs.Count].minRankPoints);
        foreach (var race in Data.MonsterDefs.Keys)
        {
            var level = Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == race)?.evoLevel ?? TopLevel;
            var skills = BotMonsters.GetLearnableSkills(race, level).Select(skill => skill.id);
            player.Grant(GameConfig.MONSTER_ID_PREFIX + race, new() { ["Level"] = $"{level}", ["LearnedSkills"] = Json.Write(skills) });
        }
        ChooseTeam(player, new());
    }

    /// <summary>Stores five monsters with random loadouts as the selected team. What has not been used yet comes first.</summary>
    public static void ChooseTeam(PlayerRecord player, UsedRows used)
    {
        var user = player.ReadUserData();
        var team = user.MonsterPool.FindAll(monster => monster.learnedSkills.Count > 0)
            .Shuffle()
            .OrderByDescending(monster => monster.learnedSkills.Exists(id => used.IsWanted(Data.SkillDefs[id])))
            .Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM);
        user.Teams[user.SelectedTeamIndex].monsterEntries = [.. team.Select(monster => Equip(monster, used))];
        foreach (var (key, value) in user.GetPoolConfigDictionary())
            player.SetText(key, value, readOnly: false);
    }

    private static MonsterTeamEntry Equip(MonsterData monster, UsedRows used)
    {
        monster.Reset();
        var skills = monster.learnedSkills.Select(id => Data.SkillDefs[id]).Shuffle().OrderByDescending(used.IsWanted).ToArray();
        foreach (var (slot, skill) in skills.Where(skill => !skill.isTurbo).Take(MonsterData.TurboSlot).Index())
            monster.SetSkill(slot, skill.id);
        monster.SetSkill(MonsterData.TurboSlot, Array.Find(skills, skill => skill.isTurbo)?.id ?? -1);
        var styles = Data.StyleLearningDefs.Where(row => row.MonsterRaceID == monster.monsterRaceID && row.MinLevel <= monster.level);
        monster.styleID = styles.Shuffle().FirstOrDefault()?.StyleId ?? -1;
        UserData.AutoAssignAttributePoints(monster);
        UserData.AssignBaseSkin(monster);
        return new(monster);
    }
}
