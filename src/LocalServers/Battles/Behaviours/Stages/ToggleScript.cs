using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>Gives the caster its buff, or ends the one that it bore when the cast began: that is what it has paid for.</summary>
internal abstract class ToggleScript<T> : SkillScript<T> where T : ToggleSkill
{
    protected bool IsSwitchingOff { get; private set; }

    public override IEnumerable Use()
    {
        IsSwitchingOff = Skill.IsOn;
        return base.Use();
    }

    protected override void GiveBuff(Fighter bearer, BuffDef buff)
    {
        if (IsSwitchingOff)
            Skill.Buff?.Stop();
        else
            base.GiveBuff(bearer, buff);
    }
}
