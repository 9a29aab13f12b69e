namespace MonsterFive;

/// <summary>Counts the charges of an <see cref="EnergyBlast"/> in its level, and forbids all other skills meanwhile.</summary>
public sealed class EnergyBlastCharge : BuffControllerBase
{
    private readonly List<int> _disabledSkills = [];

    public override void OnCreate()
    {
        BuffLevel = 1;
        _disabledSkills.Clear();
        foreach (var (index, skill) in mMonster.Skills.Index())
        {
            if (skill.SkillDef is { } def && def.buffDebuff != Def.ID)
                _disabledSkills.Add(index);
        }
    }

    public override void OnRefresh() => BuffLevel++;

    /// <summary>Ending during the next charge would break that off and lose the beam.</summary>
    public override bool ShouldExpire() => mMonster.CurrentStateTag == StateTags.IDLE;

    public override bool CanUseSkill(int skillIndex, int targetIndex) => !_disabledSkills.Contains(skillIndex);
}
