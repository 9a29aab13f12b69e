namespace MonsterFive;

public sealed class Dead(MonsterController monster) : MonsterState(monster)
{
    /// <summary>Units a second by which a fall gets faster each second.</summary>
    private const float Gravity = 30;

    public override StateTags Tag => StateTags.DEAD;

    protected override void Client_OnEnter() => Monster.StyleController?.Destroy();

    // Who is knocked out in mid-air falls down.
    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        var position = Monster.PredictedEntityPosition;
        var ground = Monster.InitialPosition.Y;
        if (position.Y > ground)
            Monster.SetPosition(position with { Y = Math.Max(ground, position.Y - Gravity * TimeInState * dt) });
    }
}
