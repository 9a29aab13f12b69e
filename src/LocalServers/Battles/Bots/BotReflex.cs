namespace MonsterFive.LocalServers;

/// <summary>Decides which casts of the enemy a bot answers: often a strong one, or one that has become a habit.</summary>
internal sealed class BotReflex(Fighter fighter)
{
    private const float AnswerChance = 0.8f;

    /// <summary>So often in a row the same skill is a habit.</summary>
    private const int HabitCount = 3;

    /// <summary>Seconds until the bot has noticed the cast.</summary>
    private const float MinDelay = 0.4f;
    private const float MaxDelay = 0.8f;

    private SkillDef? _lastSkill;
    private int _repeats;

    /// <summary>How long the enemy had been casting at the last step; none before a cast.</summary>
    private float? _castTime;

    /// <summary>How long the enemy must have been casting; none if the cast may pass.</summary>
    private float? _answerTime;

    /// <summary>Call it every step. Whether the enemy's cast should be answered now.</summary>
    public bool Update()
    {
        var enemy = fighter.Enemy.Monster;
        if (enemy.CurrentStateTag != StateTags.CAST || enemy.CurrentSkill?.SkillDef is not { } skill)
        {
            _castTime = null;
            return false;
        }
        if (_castTime == null || enemy.TimeInCurrentState < _castTime)
            Judge(skill);
        _castTime = enemy.TimeInCurrentState;
        return _castTime >= _answerTime;
    }

    private void Judge(SkillDef skill)
    {
        _repeats = skill == _lastSkill ? _repeats + 1 : 1;
        _lastSkill = skill;
        var random = fighter.Room.Random;
        var isAnswered = (SkillWorth.IsStrong(skill) || _repeats >= HabitCount) && random.NextSingle() < AnswerChance;
        _answerTime = isAnswered ? MinDelay + random.NextSingle() * (MaxDelay - MinDelay) : null;
    }
}
