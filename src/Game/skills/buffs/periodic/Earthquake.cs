using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Its steps hurt the enemy of its monster.</summary>
public sealed class Earthquake : PeriodicBuff
{
    /// <summary>Each step counts as this skill, so that a target can evade it.</summary>
    public SkillDef? earthquakeSkillDef { get; private set; }

    public override bool Heals => false;

    protected override float Total => Def.GetScaledCustomDataFloat("totalDamage", mOwnerMonster.ModifiableAttributes);

    public override void OnCreate()
    {
        base.OnCreate();
        earthquakeSkillDef = GameDataManager.Instance.FindSkillByName(nameof(Earthquake));
        if (earthquakeSkillDef == null)
            Log.Error("[Earthquake] there is no skill of that name");
    }
}
