using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Two rows in one slot. The charge gives a buff that counts its uses; when that ends, the slot holds the beam until the monster
/// is next idle.
/// </summary>
public sealed class EnergyBlast : SkillControllerBase
{
    public const string BeamName = "EnergyBlastBeam";
    private const string ChargeName = "EnergyBlast";

    private SkillDef? _chargeSkillDef;
    private SkillDef? _beamSkillDef;
    private int _charges;
    private bool _subscribedToEvents;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        clampCastTime = false;
        FindStages();
        if (_subscribedToEvents)
            return;
        monster.BuffEndedEvent += OnBuffEnded;
        _subscribedToEvents = true;
    }

    public override void OnDestroy() => mMonster.BuffEndedEvent -= OnBuffEnded;

    /// <summary>A client that takes back a predicted cast is idle again too, while the server still holds the beam.</summary>
    public override void OnMonsterStateConfirmed(StateTags newState)
    {
        if (newState is StateTags.IDLE or StateTags.DEAD && SkillDef == _beamSkillDef)
            Become(_chargeSkillDef);
    }

    /// <summary>Each charge after the first adds its percentage to the damage so far.</summary>
    public override int ModifyDamageRegardingCaster(int originalDamage)
    {
        if (_beamSkillDef is not { } beam)
            return originalDamage;
        float damage = beam.GetScaledCustomDataInt("baseDamage", AttributeLevels);
        var percent = beam.GetScaledCustomDataFloat("DamagePerChargePercent", AttributeLevels);
        for (var charge = 1; charge < _charges; charge++)
            damage += percent / 100 * damage;
        return (int)damage;
    }

    public override string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes)
    {
        FindStages();
        var damage = _beamSkillDef?.GetScaledCustomDataInt("baseDamage", monsterAttributes) ?? 0;
        var seconds = BuffControllerBase.FindDef(_chargeSkillDef?.buffName)?.lifeTimeInSecs ?? 0;
        var percent = _beamSkillDef?.GetScaledCustomDataFloat("DamagePerChargePercent", monsterAttributes) ?? 0;
        var text = LocalizationManager.GetLocalizedValue(skillDef.localizedDescription);
        return DataUtils.SafeFormatDescription(text, damage, seconds, percent);
    }

    public override void SerializeProgress(PacketWriter writer) => writer.WriteBool(SkillDef == _beamSkillDef);

    public override void DeserializeProgress(PacketReader reader)
    {
        var stage = reader.ReadBool() ? _beamSkillDef : _chargeSkillDef;
        if (stage != SkillDef)
            Become(stage);
    }

    private void FindStages()
    {
        _chargeSkillDef ??= GameDataManager.Instance.FindSkillByName(ChargeName);
        _beamSkillDef ??= GameDataManager.Instance.FindSkillByName(BeamName);
    }

    private void OnBuffEnded(BuffControllerBase buff)
    {
        if (buff.Def.ID != SkillDef!.buffDebuff || CanBeUsed() == SkillAvailability.PREVENTED_BY_BUFF || IsSpoiled())
            return;
        _charges = buff.BuffLevel;
        if (mMonster.CurrentStateTag != StateTags.DEAD)
            mMonster.GoToState(StateTags.IDLE);
        Become(_beamSkillDef);
    }

    /// <summary>
    /// A cute face ends the charge, and lets the monster begin another but not shoot. A rage out of control prevents skills too, but only
    /// a client's buff says so.
    /// </summary>
    private bool IsSpoiled() => mMonster.BuffDebuffs.Exists(static buff => buff is CuteFace or FuryBuff { HasLostControl: true });

    private void Become(SkillDef? stage)
    {
        if (stage == null)
            return;
        Initialize(mMonster, m_skillIndex, stage, isAux: false);
        mMonster.MonsterSkillStatsModified(m_skillIndex);
    }
}
