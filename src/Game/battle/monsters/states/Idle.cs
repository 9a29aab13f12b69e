/*
 * Holds a waiting monster in place. Each update picks one of three ways: a monster that cannot
 * move settles on the ground, one that should go home walks there, and any other is pulled to the
 * server's position if it has strayed too far.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The monster is ready for a command.</summary>
public sealed class Idle(MonsterController monster) : MonsterState(monster)
{
    private const float CorrectionSpeed = 100;

    public override StateTags Tag => StateTags.IDLE;

    protected override void Client_OnEnter()
    {
        foreach (var skill in Monster.Skills)
        {
            // A skill still marked as CASTING on entry is made READY again; skills in other states
            // keep theirs.
            if (skill.CurrentState == SkillControllerBase.States.CASTING)
                skill.ClientSetState(SkillControllerBase.States.READY);
        }
    }

    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        if (!Monster.CanMove())
            StandOnTheGround(dt);
        else if (Monster.ShouldReturnToOriginOnIdle())
            Monster.MoveTowardsInitialPosition(dt);
        else if (CorrectPosition(CorrectionSpeed) is > 0 and var error)
            Log.Warning("Correcting position! IDLE. Error={0}", error);
        Monster.ClientUpdateMP(unscaled_dt);
    }

    // Where the server has stopped it: a client may have run on a little.
    private void StandOnTheGround(float dt)
    {
        var position = Monster.PredictedEntityPosition;
        var spot = Monster.DynamicEntity?.Position ?? position;
        // Positions are centres, so half the height puts the feet on the ground. Without a body,
        // only the height changes.
        Monster.SetPosition(MathX.MoveTowards(position, spot with { Y = Monster.GetEntityHeight() / 2 }, MonsterController.HomeSpeed * dt));
    }
}
