namespace MonsterFive;

/// <summary>The melee blows of its monster interrupt, and the server adds a stun.</summary>
public sealed class ElectrifyBuff : BuffControllerBase
{
    public BuffDef? debuffDef { get; private set; }

    public override void OnCreate() => debuffDef = FindDef("ElectrifyStun");

    public override InterruptFlags WillSkillExecutionInterruptTarget(SkillDef skilldata, MonsterController target) =>
        target != mMonster && skilldata.movementType == MovementType.Melee
            ? InterruptFlags.Idle | InterruptFlags.Change | InterruptFlags.Cast
            : InterruptFlags.None;
}
