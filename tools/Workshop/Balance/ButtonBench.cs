using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// How far a player gets who never thinks, but has found the best button: each monster has the one attack that wins most for it, all points
/// in that, and nothing else is pressed but the turbo.
/// </summary>
public sealed class ButtonBench(int level) : StrategyBench("buttons", level)
{
    private const int TrialBattles = 400;

    protected override IEnumerable<Figure> Measure(BotBattles battles)
    {
        var buttons = Races.ToDictionary(race => race, race => FindBest(battles, race));
        return [.. SelectStrongest([.. MeasureAlike(battles, buttons)]), .. MeasureMixed(battles, buttons)];
    }

    private IEnumerable<Figure> MeasureAlike(BotBattles battles, Dictionary<string, SkillDef> buttons) =>
        from race in Races
        let name = $"five {GetName(race)} with nothing but {buttons[race].name} beat bots"
        select new Figure(name, GetWinRate(battles, race, buttons[race], Battles), "%", 80);

    private Figure[] MeasureMixed(BotBattles battles, Dictionary<string, SkillDef> buttons)
    {
        return
        [
            new("best buttons beat bots", battles.GetWinRate(Battles, CreateMindless, battles.CreateEqualBot), "%", 65),
            new("best buttons beat thought", battles.GetWinRate(Battles, CreateMindless, _ => CreateThinking()), "%", 40),
            new("thought with the same skills beats bots", battles.GetWinRate(Battles, CreateThinking, battles.CreateEqualBot), "%", 85)
            {
                Minimum = 65,
            },
        ];

        Side CreateMindless() => new(CreateTeam(battles, buttons), fighter => new OneAttack(fighter, slot: 0));

        Side CreateThinking() => new(CreateTeam(battles, buttons), fighter => new Thinker(fighter));
    }

    private SkillDef FindBest(BotBattles battles, string race) => BotMonsters.GetLearnableSkills(race, Level)
        .Where(skill => !skill.isTurbo && (skill.DoesDamage || skill.HasAITag("doesDamage")))
        .MaxBy(skill => GetWinRate(battles, race, skill, TrialBattles))!;

    private double GetWinRate(BotBattles battles, string race, SkillDef button, int count) => battles.GetWinRate(
        count,
        () => CreateFive(race, fighter => new OneAttack(fighter, slot: 0), monster => Prefer(monster, button)),
        battles.CreateEqualBot);

    /// <summary>Different lines, since hardly anybody owns five monsters of one.</summary>
    private MonsterTeamInBattle CreateTeam(BotBattles battles, Dictionary<string, SkillDef> buttons)
    {
        var races = Races;
        battles.Random.Shuffle(races);
        return DefaultTeams.Create(
            races.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM),
            Level,
            monster => Prefer(monster, buttons[monster.monsterRaceID]));
    }

    /// <summary>Puts a skill in the place of the first one, or swaps them, and spends all points on its attribute.</summary>
    private static void Prefer(MonsterData monster, SkillDef button)
    {
        for (var slot = 1; slot < MonsterData.TurboSlot; slot++)
        {
            if (monster.GetSkill(slot) == button.id)
                monster.SetSkill(slot, monster.GetSkill(0));
        }
        monster.SetSkill(0, button.id);
        monster.attributeLevels = [];
        BotMonsters.Specialise(monster, button.attribute);
    }
}
