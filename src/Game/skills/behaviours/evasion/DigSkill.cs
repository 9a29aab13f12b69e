namespace MonsterFive;

/// <summary>Runs underground, under <see cref="DigBuff"/>, and comes up with a <see cref="DigJump"/>.</summary>
public sealed class DigSkill : SkillControllerBase
{
    public override bool MovementIsTrackeable() => mMonster.CurrentStateTag != StateTags.MOVE;
}
