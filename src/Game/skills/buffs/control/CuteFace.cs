namespace MonsterFive;

/// <summary>Its monster cannot attack, and loses the blast that it has charged.</summary>
public sealed class CuteFace : Restraint
{
    private static readonly int ChargeId = BuffDef.GenerateIdFromName("EnergyBlastCharge");

    public override void OnCreate() => mMonster.BuffDebuffs.Find(buff => buff.Def.ID == ChargeId)?.Stop();

    public override bool CanUseSkill(int skillIndex, int targetIndex) => mMonster.GetSkill(skillIndex)?.SkillDef is { DoesDamage: false };
}
