/*
 * Disables the monster's collision when it enters ATTACK with this skill, and gives it back at the
 * next IDLE or when the skill is destroyed. The flag _wasAttackingWithThisSkill ties each push to
 * one pop.
 */
namespace MonsterFive;

/// <summary>From its attack until it is idle again, the monster collides with nothing.</summary>
public abstract class UntouchableAttack : SkillControllerBase
{
    private bool _wasAttackingWithThisSkill;

    public override bool MovementIsTrackeable() => mMonster.CurrentStateTag != StateTags.ATTACK;

    public override void OnMonsterStateChanged(StateTags newState)
    {
        if (newState == StateTags.ATTACK && mMonster.CurrentSkill is { SkillDef: not null } used && used.SkillID == SkillID)
            BeginAttack();
        else if (newState == StateTags.IDLE)
            EndAttack();
    }

    public override void OnDestroy() => EndAttack();

    protected virtual void OnAttackEnded() { }

    private void BeginAttack()
    {
        if (!_wasAttackingWithThisSkill)
            mMonster.PushDisableCollision();
        _wasAttackingWithThisSkill = true;
    }

    private void EndAttack()
    {
        // IDLE follows other skills too, and OnDestroy may come after it; without this check there
        // would be a pop without a push.
        if (!_wasAttackingWithThisSkill)
            return;
        _wasAttackingWithThisSkill = false;
        mMonster.PopDisableCollision();
        OnAttackEnded();
    }
}
