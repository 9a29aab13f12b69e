using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>A beam. Its shape is its tip, which travels to the first monster in its way and hits that once every effect period.</summary>
/// <param name="seconds">How long it lasts after its flight time.</param>
internal sealed class BeamShot(BattleScript script, Beam beam, float seconds) : Shot(script, beam.Entity!)
{
    private readonly MovementParams _movement = beam.SkillDef!.movementParams ?? new();
    private Fighter? _touched;
    private float _lastHitTime = float.NegativeInfinity;

    public override Fighter Target => Room.GetFighter(beam.Target!);

    public override float Power => beam.mPower;

    /// <summary>Without a period it hits once.</summary>
    private bool IsHitDue => !HasHit || _movement.effectPeriod > 0 && beam.beamTimer - _lastHitTime >= _movement.effectPeriod;

    /// <summary>Until it has nothing more to do to its target, though it may shine on.</summary>
    public IEnumerable WaitForLastHit()
    {
        while (!IsOver && (!HasHit || _movement.effectPeriod > 0))
            yield return null;
    }

    public override void SendStart()
    {
        Room.SendEntity(Entity);
        Room.Send(BeamMessageCode.Created, beam, BeamMessage.Serialize);
    }

    public override void SendChanges()
    {
        if (Entity.isDirty_Network)
            Room.SendEntity(Entity);
    }

    public override void Move(float dt)
    {
        beam.OnUpdate(dt);
        if (beam.beingDestroyed || beam.beamTimer >= _movement.flightTime + seconds)
            Miss();
        else if (_touched != null && Entity.WasCollidingWith(_touched.Body.id))
            HitIfDue(_touched);
        else
            MoveTip(dt);
    }

    public override void Meet(Fighter fighter)
    {
        _touched = fighter;
        HitIfDue(fighter);
    }

    protected override void SendEnd() => Room.Send(BeamMessageCode.Destroyed, beam, BeamMessage.Serialize);

    // A target that has run past the tip is still in the ray, so the tip goes back to it.
    private void MoveTip(float dt)
    {
        var goal = Target.Monster.GetTrackeableEntity()!.Position;
        if (Entity.Position != goal)
            Entity.Position = MathX.MoveTowards(Entity.Position, goal, beam.mFlightSpeed * dt);
    }

    private void HitIfDue(Fighter fighter)
    {
        if (!IsHitDue)
            return;
        _lastHitTime = beam.beamTimer;
        Hit(fighter);
    }
}
