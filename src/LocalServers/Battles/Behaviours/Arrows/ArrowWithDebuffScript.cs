namespace MonsterFive.LocalServers;

/// <summary>Only a critical arrow brings its debuff.</summary>
internal sealed class ArrowWithDebuffScript : ArrowScript<ArrowWithDebuff>
{
    protected override void GiveBuff(Fighter bearer, BuffDef buff)
    {
        if (Skill.willBeCritical)
            base.GiveBuff(bearer, buff);
    }
}
