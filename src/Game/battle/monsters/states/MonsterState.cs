using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a monster does while it is in one state. It keeps one object for each, and reuses it.</summary>
public abstract class MonsterState(MonsterController monster)
{
    public abstract StateTags Tag { get; }

    /// <summary>The state's own speed: 1.5 is 50 % faster.</summary>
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

    /// <summary>Moves the monster towards its position on the server, if the prediction is too far off.</summary>
    /// <param name="speed">Units a second.</param>
    /// <returns>The error in units; 0 within the tolerance.</returns>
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
