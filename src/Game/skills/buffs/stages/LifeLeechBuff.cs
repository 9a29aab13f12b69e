/*
 * Captures the bearer's first enemy on creation and listens to its events until OnDestroy detaches
 * the same handlers. Each sequential effect publishes the current damage in StepDamage and then
 * raises the amount for the next step. The remaining overrides watch the bearer's state, the
 * damage it takes and the skills it receives, and call Stop when one of them breaks the channel.
 */
namespace MonsterFive;

/// <summary>A channel that drains the opponent in growing steps and heals its bearer. Almost anything breaks it.</summary>
public sealed class LifeLeechBuff : BuffControllerBase
{
    /// <summary>The one skill that the bearer may cast.</summary>
    public const int lifeLeechSkillId = SkillIds.LifeLeech;

    /// <summary>
    /// Kept so that OnDestroy detaches from the very monster that OnCreate attached to; null
    /// without a battle or an enemy.
    /// </summary>
    private MonsterController? _opponent;
    private float _firstTickDamage;
    private float _curTickDamage;
    private float _increasePercentEachTick;

    /// <summary>Of the latest step, before any modifier.</summary>
    public int StepDamage { get; private set; }

    public override void OnCreate()
    {
        _increasePercentEachTick = Def.GetCustomDataFloat("increasePercentEachTick");
        // Both start equal: the first is the fixed base of the growth, the second the running
        // amount.
        _curTickDamage = _firstTickDamage = MathF.Round(Def.GetScaledCustomDataFloat("damage", mMonster.ModifiableAttributes));
        _opponent = mOwnerMonster.CurrentBattle?.GetEnemies(mOwnerMonster)?.FirstOrDefault();
        _opponent?.OnStateChangedEvent += OnOpponentStateChanged;
        _opponent?.EventDamageReceived += OnEnemyReceivedDamage;
    }

    public override void OnDestroy()
    {
        _opponent?.OnStateChangedEvent -= OnOpponentStateChanged;
        _opponent?.EventDamageReceived -= OnEnemyReceivedDamage;
    }

    public override void OnSequentialEffect()
    {
        // Publishes before growing, so the first step deals the unraised damage. With a base of 10
        // and an increase of 0.25, each step adds Ceiling(2.5) = 3: 10, 13, 16. Growth is linear,
        // not compound.
        StepDamage = (int)_curTickDamage;
        _curTickDamage += MathF.Ceiling(_firstTickDamage * _increasePercentEachTick);
    }

    public override bool OverridesMonsterMovement() => true;

    public override void OnMonsterStateChange(StateTags newState)
    {
        // A cast without a current skill or definition compares null with the id, and so counts as
        // another skill.
        var castsAnotherSkill = newState == StateTags.CAST && mOwnerMonster.CurrentSkill?.SkillDef?.id != lifeLeechSkillId;
        if (castsAnotherSkill || newState is StateTags.SPAWN or StateTags.CHANGE or StateTags.DEAD)
            Stop();
    }

    public override void OnDamageTaken(MonsterController.DamageEventData data)
    {
        if (data.amount > 0 && !data.HasFlag(MonsterController.DamageEventData.DamageFlags.Heal))
            Stop();
    }

    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster)
    {
        // Judged by the skill's definition alone; isAffected plays no part, so an attack that had
        // no effect also ends the channel.
        var isAttack = skillData.interruptFlags != InterruptFlags.None || skillData.DoesDamage;
        if (isAttack && skillData.id != SkillIds.Reserved.Harmless)
            Stop();
    }

    /// <summary>Has nothing to do: the server heals the bearer with each step.</summary>
    public void OnEnemyReceivedDamage(MonsterController.DamageEventData damageEventData) { }

    private void OnOpponentStateChanged(StateTags newState, MonsterController opponent)
    {
        if (newState is StateTags.DEAD or StateTags.SPAWN)
            Stop();
    }
}
