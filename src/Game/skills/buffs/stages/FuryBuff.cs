namespace MonsterFive;

/// <summary>A rage that grows with every hit taken, until the monster no longer obeys its player.</summary>
public sealed class FuryBuff : BuffControllerBase
{
    private float _loseControlLevel;
    private float _castSpeed;
    private float _moveSpeed;

    /// <summary>What the monster uses by itself once it is out of control.</summary>
    public List<SkillControllerBase> damageSkills { get; private set; } = [];

    /// <summary>On the server: the slot that the monster itself is asking for; -1 for none.</summary>
    public int m_skillTryingToUse { get; set; } = -1;

    public bool HasLostControl { get; private set; }

    public override float CastSpeedModifier => _castSpeed;

    public override float MoveSpeedModifier => _moveSpeed;

    public override void OnCreate()
    {
        HasLostControl = false;
        _loseControlLevel = Def.GetCustomDataFloat("loseControlLevel");
        damageSkills = [.. mMonster.Skills.Take(MonsterData.SkillSlots).Where(skill => skill.SkillDef is { DoesDamage: true })];
        SetLevel(1);
    }

    public override void RestoreLevel(int level) => SetLevel(level);

    public override void OnDamageTaken(MonsterController.DamageEventData data)
    {
        if (data.amount <= 0 || ShouldBeDestroyed)
            return;
        SetLevel((int)Math.Max(1, Math.Min(BuffLevel + 1, Def.GetCustomDataFloat("maxBonusLevel"))));
        // Clients count the hits themselves: an announced restart would show each of them twice.
        if (NetUtils.IsServer)
            DoRestart();
        else
            Restart();
    }

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) =>
        damage *= 1 + Def.GetScaledCustomDataFloat("damageAddedPercent" + BuffLevel, mMonster.ModifiableAttributes) / 100;

    public override bool CanUseSkill(int skillIndex, int targetIndex) => !(HasLostControl && NetUtils.IsDedicatedClient);

    public override bool OnWillUseSkill(int skillIndex, int targetIndex, float param) =>
        !HasLostControl || skillIndex == m_skillTryingToUse;

    private void SetLevel(int level)
    {
        BuffLevel = level;
        _castSpeed = Def.GetCustomDataFloat("castSpeedBonus" + level) * 0.01f;
        _moveSpeed = Def.GetCustomDataFloat("moveSpeedBonus" + level) * 0.01f;
        HasLostControl |= level >= _loseControlLevel;
    }
}
