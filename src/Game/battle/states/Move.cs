/*
 * Takes the state's time scale from the monster's speed modifier before the update, while MP
 * advances by unscaled time.
 */
namespace MonsterFive;

/// <summary>The monster runs to its target.</summary>
public sealed class Move(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.MOVE;

    protected override void Client_PreUpdate() => TimeScale = Monster.GetMoveSpeedMofifier();

    protected override void Client_OnUpdate(float dt, float unscaled_dt) => Monster.ClientUpdateMP(unscaled_dt);
}
