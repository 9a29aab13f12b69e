namespace MonsterFive;

/// <summary>The monster makes room for another one of its team.</summary>
public sealed class Change(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.CHANGE;

    public override void Client_OnExit() => Timer = 0;

    protected override void Client_OnEnter() => Timer = MonsterController.totalChangeTime;

    protected override void Client_OnUpdate(float dt, float unscaled_dt) => Monster.ClientUpdateMP(dt);
}
