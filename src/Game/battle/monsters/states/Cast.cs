/*
 * Starts a skill's cast on entry by setting the timer, paying the energy and marking the skill as
 * CASTING. The updates then run the timer down at cast speed while the monster may still walk
 * home.
 */
namespace MonsterFive;

/// <summary>The monster prepares a skill, which costs its energy at the start.</summary>
public sealed class Cast(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.CAST;

    public override void Client_OnExit() => Timer = 0;

    protected override void Client_OnEnter()
    {
        // Without a skill nothing is paid or recorded, and the timer stays as it was.
        if (Monster.CurrentSkill is not { } skill)
            return;
        Timer = Monster.totalCastTime = skill.ModifiableCastTime;
        // The clamp keeps energy from going negative: 30 less a cost of 50 gives 0.
        Monster.CurMPSyncVar.Value = Math.Clamp(Monster.CurMP - skill.ModifiableMpCost, 0, Monster.maxMP);
        Monster.RecordSkillCasted(skill);
        skill.ClientSetState(SkillControllerBase.States.CASTING);
    }

    protected override void Client_PreUpdate() => TimeScale = Monster.GetCastSpeedMofifier();

    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        if (Monster.ShouldReturnToOriginOnIdle())
            Monster.MoveTowardsInitialPosition(dt);
        CorrectPosition(1);
        Monster.ClientUpdateMP(unscaled_dt);
    }
}
