/*
 * Keeps the shown monster with its body during a blow: it follows the body closely while striking,
 * and otherwise drifts back at 1 unit a second once the error exceeds the tolerance.
 */
namespace MonsterFive;

/// <summary>The blow itself.</summary>
public sealed class Attack(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.ATTACK;

    protected override void Client_PreUpdate() => TimeScale = Monster.GetAttackSpeedMofifier();

    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        if (Monster.IsStriking)
            Monster.FollowBody(unscaled_dt);
        else
            CorrectPosition(1);
        // Takes the unscaled step, so attack speed does not alter the energy gained.
        Monster.ClientUpdateMP(unscaled_dt);
    }
}
