namespace MonsterFive;

/// <summary>Its description names how long its buff lasts and by how many levels that raises the attributes.</summary>
public sealed class Explode : SkillControllerBase
{
    public override string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes)
    {
        var seconds = (int)(BuffControllerBase.FindDef(skillDef.buffName)?.lifeTimeInSecs ?? 0);
        var level = monsterAttributes.GetValueOrDefault(skillDef.attribute)?.GetTotalValue() ?? 0;
        return DataUtils.SafeFormatDescription(LocalizationManager.GetLocalizedValue(skillDef.localizedDescription), seconds, level + 1);
    }
}
