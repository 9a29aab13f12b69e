using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a monster does while it is in one state. It has one object for each, which it enters again and again.</summary>
public abstract class MonsterState(MonsterController monster)
{
    public abstract StateTags Tag { get; }

    /// <summary>The state's own speed: 1.5 lets it run half as fast again.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds left; 0 in states without an end of their own.</summary>
    public float Timer { get; set; }

    /// <summary>Seconds since it was entered, at its own speed.</summary>
    public float TimeInState { get; private set; }

    protected MonsterController Monster => monster;

    public void Client_Enter()
    {
        TimeInState = 0;
        Client_OnEnter();
    }

    /// <param name="dt">At the monster's speed.</param>
    public void Client_Update(float dt)
    {
        Client_PreUpdate();
        var scaled = TimeScale * dt;
        Timer = Math.Max(0, Math.Min(Timer, Timer - scaled));
        TimeInState += scaled;
        Client_OnUpdate(scaled, dt);
    }

    public virtual void Client_OnExit() { }

    protected virtual void Client_OnEnter() { }

    /// <summary>The place to set <see cref="TimeScale"/>.</summary>
    protected virtual void Client_PreUpdate() { }

    /// <param name="dt">At the state's speed.</param>
    /// <param name="unscaled_dt">At the monster's speed.</param>
    protected virtual void Client_OnUpdate(float dt, float unscaled_dt) { }

    /// <summary>Pulls a monster that has strayed from its place on the server back there.</summary>
    /// <param name="speed">Units a second.</param>
    /// <returns>How far it had strayed; 0 for less than counts.</returns>
    protected float CorrectPosition(float speed)
    {
        if (monster.DynamicEntity is not { } body)
            return 0;
        var error = Vector3.Distance(monster.PredictedEntityPosition, body.Position);
        if (error <= MonsterController.PredictedPosMaxError)
            return 0;
        monster.SetPosition(MathX.MoveTowards(monster.PredictedEntityPosition, body.Position, speed * Clock.FrameTime));
        return error;
    }
}
