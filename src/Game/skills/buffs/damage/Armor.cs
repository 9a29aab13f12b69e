namespace MonsterFive;

/// <summary>Takes its share of every hit until its points are spent. Light shines through it.</summary>
public sealed class Armor : BuffControllerBase
{
    /// <summary>A monster wears one kind of armour at a time.</summary>
    private const string Family = "ObsidianAbsorption";

    private int _resistance;

    public override void OnCreate()
    {
        foreach (var buff in mMonster.BuffDebuffs)
        {
            if (buff.Def.tag == Family && buff.Def.ID != Def.ID)
                buff.Stop();
        }
        OnRefresh();
    }

    public override void OnRefresh() => _resistance = Def.GetScaledCustomDataInt("resistance", mMonster.ModifiableAttributes);

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (PiercesShields(skillData) || skillData.Attribute == MonsterDef.Attribute.Light)
            return;
        var share = Math.Clamp(Def.GetScaledCustomDataInt("absorptionPctg", mMonster.ModifiableAttributes), 0, 100);
        var absorbed = (int)(share * damage * 0.01f + 0.5f);
        _resistance -= absorbed;
        damage = Math.Max(damage - absorbed, 0);
        if (_resistance < 1)
            Stop();
    }
}
