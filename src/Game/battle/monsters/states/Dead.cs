namespace MonsterFive;

public sealed class Dead(MonsterController monster) : MonsterState(monster)
{
    /// <summary>Units a second by which a fall gets faster each second.</summary>
    public const float Gravity = 30;

    /// <summary>Units behind the homes from which on a fall would hardly be seen.</summary>
    private const float SightMargin = 1;

    public override StateTags Tag => StateTags.DEAD;

    protected override void Client_OnEnter()
    {
        Timer = MonsterController.totalDeathTime;
        Monster.StyleController?.Destroy();
        // Who has run far away falls at its place.
        var home = Monster.InitialPosition;
        if (Monster.DynamicEntity is not { } body || MathF.Abs(body.Position.Z) < MathF.Abs(home.Z) + SightMargin)
            return;
        body.Position = home;
        Monster.SetPosition(home);
    }

    // Who is knocked out in mid-air falls down.
    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        var position = Monster.PredictedEntityPosition;
        var ground = Monster.InitialPosition.Y;
        if (position.Y > ground)
            Monster.SetPosition(position with { Y = Math.Max(ground, position.Y - Gravity * TimeInState * dt) });
    }
}
