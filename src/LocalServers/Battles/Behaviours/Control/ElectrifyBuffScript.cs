namespace MonsterFive.LocalServers;

/// <summary>Stuns the target of a melee blow that has left it standing idle.</summary>
internal sealed class ElectrifyBuffScript : BuffScript<ElectrifyBuff>
{
    public override void OnSkillExecuted(SkillScript use, bool success)
    {
        var target = use.Target;
        var isShocking = Buff.WillSkillExecutionInterruptTarget(use.Def, target.Monster) != InterruptFlags.None;
        if (success && isShocking && target.Monster.CurrentStateTag == StateTags.IDLE && Buff.debuffDef is { } stun)
            target.GiveBuff(stun, Buff);
    }
}
