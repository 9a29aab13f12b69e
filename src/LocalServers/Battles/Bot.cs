namespace MonsterFive.LocalServers;

/// <summary>
/// Plays a side without a player. It chooses its next skill first and then waits until it can pay for it: one that used whatever
/// it can pay would never save up for a strong one, and battles would not end.
/// </summary>
internal sealed class Bot(Fighter fighter)
{
    /// <summary>Seconds between two actions.</summary>
    private const float ShortestThought = 0.8f;
    private const float LongestThought = 2;

    /// <summary>Shares of the hit points.</summary>
    private const float Hurt = 0.7f;
    private const float NearlyDown = 0.25f;

    private const float ChangeChance = 0.1f;

    private float _thought = LongestThought;
    private SkillControllerBase? _plan;

    private MonsterController Monster => fighter.Monster;

    private float Health => (float)Monster.CurHP / Monster.maxHP;

    private bool IsEnemyCasting => fighter.Enemy.Monster.CurrentStateTag == StateTags.CAST;

    public void Step()
    {
        if (Monster.CurrentStateTag != StateTags.IDLE || !fighter.Enemy.IsStanding)
            return;
        _thought -= Room.StepTime;
        if (_thought > 0)
            return;
        if (_plan == null || !Monster.Skills.Contains(_plan) || GetWeight(_plan) == 0)
            Plan();
        if (_plan?.CanBeUsed() != SkillAvailability.AVAILABLE)
            return;
        fighter.UseSkill(_plan.m_skillIndex, fighter.Enemy.Player.TeamNumber);
        _plan = null;
        Think();
    }

    private void Plan()
    {
        if (Health < NearlyDown && Random.Shared.NextSingle() < ChangeChance && fighter.Player.GetFirstMonsterAliveInBench() is { } slot)
        {
            fighter.ChangeMonster(slot);
            Think();
            return;
        }
        var choice = Random.Shared.Next(Monster.Skills.Sum(GetWeight));
        _plan = Monster.Skills.Find(skill => (choice -= GetWeight(skill)) < 0);
    }

    private void Think() => _thought = ShortestThought + Random.Shared.NextSingle() * (LongestThought - ShortestThought);

    private int GetWeight(SkillControllerBase skill) => skill.SkillDef switch
    {
        null => 0,
        { isTurbo: true } => skill.CanBeUsed() is SkillAvailability.IS_TURBO_NOT_READY ? 0 : 4,
        var def when def.HasAITag("heal") => Health < Hurt ? 1 : 0,
        var def when def.HasAITag("dodge") => IsEnemyCasting ? 1 : 0,
        var def when def.HasAITag("attack") => 3,
        _ => 1,
    };
}
