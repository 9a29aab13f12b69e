namespace MonsterFive;

public sealed class Dead(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.DEAD;

    protected override void Client_OnEnter() => Monster.StyleController?.Destroy();
}
