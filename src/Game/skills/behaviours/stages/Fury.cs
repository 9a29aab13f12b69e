/*
 * Holds a second set of slot values, read from the skill's custom data in Initialize, for use
 * while FuryBuff is on the monster. ToggleSkill watches that buff and the skill's uses and calls
 * UpdateSlot, which sets cost, cast time and icon by IsOn. The name and the cast icon are chosen
 * anew at each call.
 */
namespace MonsterFive;

/// <summary>Puts its monster into a rage. While that lasts the slot calms it down, under another name, icon, cost and cast time.</summary>
public sealed class Fury() : ToggleSkill(nameof(FuryBuff))
{
    private int _calmDownIcon;
    private int _calmDownMpCost;
    private int _calmDownCastTime;
    private string _calmDownLocalizedName = null!;
    private string _calmDownFXName = null!;

    /// <summary>Hit points that calming down gives.</summary>
    public float healAmount { get; private set; }

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        var levels = monster.ModifiableAttributes;
        _calmDownIcon = SkillDef!.GetScaledCustomDataInt("calmDownIcon", null);
        _calmDownMpCost = SkillDef.GetScaledCustomDataInt("calmDownMpCost", levels);
        _calmDownCastTime = SkillDef.GetScaledCustomDataInt("calmDownCastTime", levels);
        healAmount = SkillDef.GetScaledCustomDataFloat("healAmount", levels);
        _calmDownLocalizedName = SkillDef.GetCustomDataString("calmDownLocalizedName");
        _calmDownFXName = SkillDef.GetCustomDataString("calmDownFX");
    }

    /// <summary>
    /// Goes by Buff, not IsOn: a stopped rage stays on the monster until the server removes it, and
    /// the calm-down name holds until then, while cost and button already follow IsOn.
    /// </summary>
    public override string GetDisplayableName() =>
        LocalizationManager.GetLocalizedValue(Buff == null ? SkillDef!.localizedName : _calmDownLocalizedName);

    public override int GetDisplayableIconIndex_Cast() => Buff == null ? SkillDef!.icon : _calmDownIcon;

    public override int GetDisplayableIconIndex_Button() =>
        IsOn && !HasCustomButtonIcon ? _calmDownIcon : base.GetDisplayableIconIndex_Button();

    protected override void UpdateSlot()
    {
        ModifiableMpCost = IsOn ? _calmDownMpCost : SkillDef!.mpCost;
        ModifiableCastTime = IsOn ? _calmDownCastTime : SkillDef!.castTime;
        mMonster.MonsterSkillStatsModified(m_skillIndex);
        if (HasCustomButtonIcon)
            return;
        if (IsOn)
            mMonster.FakeIconChange(m_skillIndex, _calmDownIcon);
        else
            mMonster.FakeIconChangeToSkill(m_skillIndex, SkillID);
    }

    /// <summary>
    /// Reached only through a successful use that leaves no live buff; a rage that ends otherwise
    /// updates the slot without this effect.
    /// </summary>
    protected override void OnSwitchedOff() => fXController?.Skill_PlayCustomFX(_calmDownFXName);
}
