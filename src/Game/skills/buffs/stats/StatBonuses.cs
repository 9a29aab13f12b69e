namespace MonsterFive;

/// <summary>
/// The bonuses that one buff has given. Each is taken back from the very stat that got it: by then the monster may have new
/// data, or a slot another skill, with stats that never had it.
/// </summary>
public sealed class StatBonuses
{
    private readonly List<Action> _undoSteps = [];

    public void Add(ModifiableIntStat stat, int bonus)
    {
        stat.AddBonusAbsolute(bonus);
        _undoSteps.Add(() => stat.AddBonusAbsolute(-bonus));
    }

    public void Add(ModifiableFloatStat stat, float bonus)
    {
        stat.AddBonusAbsolute(bonus);
        _undoSteps.Add(() => stat.AddBonusAbsolute(-bonus));
    }

    /// <param name="fraction">Of the base value.</param>
    public void AddRelative(ModifiableFloatStat stat, float fraction)
    {
        stat.AddBonusPercent(fraction);
        _undoSteps.Add(() => stat.AddBonusPercent(-fraction));
    }

    public void AddToAllAttributes(MonsterController monster, int levels)
    {
        foreach (var stat in monster.ModifiableAttributes.Values)
            Add(stat, levels);
    }

    public void ReduceCastTimes(MonsterController monster, float seconds) =>
        ChangeSkills(monster, skill => skill.AddAbsoluteCastTimeBonus(-seconds), skill => skill.AddAbsoluteCastTimeBonus(seconds));

    public void ReduceCosts(MonsterController monster, int energy) =>
        ChangeSkills(monster, skill => skill.AddAbsoluteMpCostBonus(-energy), skill => skill.AddAbsoluteMpCostBonus(energy));

    /// <summary>Takes back all that was given so far.</summary>
    public void Undo()
    {
        foreach (var undo in _undoSteps)
            undo();
        _undoSteps.Clear();
    }

    private void ChangeSkills(MonsterController monster, Action<SkillControllerBase> change, Action<SkillControllerBase> undo)
    {
        foreach (var skill in monster.Skills.FindAll(skill => skill.SkillDef != null))
        {
            var version = skill.StatsVersion;
            change(skill);
            _undoSteps.Add(() =>
            {
                if (skill.StatsVersion == version)
                    undo(skill);
            });
        }
    }
}
