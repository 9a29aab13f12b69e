namespace MonsterFive.LocalServers;

/// <summary>The two sides of a tutorial battle: the professor, who goes easy, and the team that his lesson needs.</summary>
internal static class TutorialMatch
{
    /// <summary>The game shows his name in the player's language instead. He has no account.</summary>
    private const string ProfessorName = "Prof. Chalk";
    private const string ProfessorId = "Professor";

    private const string ArenaId = "1";
    private const float HealthShare = 0.5f;

    /// <summary>Seconds that he waits longer than other bots before each skill.</summary>
    private const float Hesitation = 6;

    /// <param name="player">The player as the matchmaker describes them.</param>
    public static Match Create(TutorialStep.WinBattle step, MatchMakingPlayerData player, UserData user, string ticket)
    {
        if (step.Lesson != Lesson.None)
            ResetTeam(user);
        var pupil = new Contestant { Player = player, Team = BattleTeams.Create(user), Ticket = ticket };
        return new(ArenaId, pupil, CreateProfessor(step)) { Tutorial = step };
    }

    /// <summary>
    /// A lesson points at slots, so whatever is stored, the monsters come in the order in which they were won, with their default skills.
    /// </summary>
    private static void ResetTeam(UserData user)
    {
        var team = user.Teams[user.SelectedTeamIndex];
        team.monsterEntries.Clear();
        UserData.CompleteTeamIfNeeded(user.MonsterPool, team);
    }

    private static Contestant CreateProfessor(TutorialStep.WinBattle step)
    {
        var team = new MonsterTeamInBattle { name = "" };
        foreach (var (slot, race) in RaceStandIn.FindAll(step.Races).Index())
            team.SetMonster(slot, CreateMonster(race, step.Level));
        return new()
        {
            Player = new() { UserName = ProfessorName, PlayerId = ProfessorId, ArenaLevel = 1, IsBot = true },
            Team = team,
            Hesitation = Hesitation,
        };
    }

    /// <summary>It knows only its race's first attack, in slot 0: no dodge that wastes a beginner's skill, and no turbo.</summary>
    private static MonsterDataInBattle CreateMonster(string race, int level)
    {
        var monster = BotMonsters.Create(race, level);
        monster.maxHP = (int)MathF.Round(monster.maxHP * HealthShare);
        monster.curHP = monster.maxHP;
        monster.SetSkill(0, BotMonsters.GetLearnableSkills(race, level).First(skill => skill.HasAITag("attack")).id);
        for (var slot = 1; slot < MonsterData.SkillSlots; slot++)
            monster.SetSkill(slot, -1);
        return monster;
    }
}
