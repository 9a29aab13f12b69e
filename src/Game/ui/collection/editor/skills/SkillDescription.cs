/*
 * Puts a skill's effects into words for one monster. GetText takes the text of the skill's own
 * script if there is one, and otherwise fills the localized description in passes: numbered
 * places, then bracketed names with scaled values, then the names still left with plain values.
 * Because a filled name is gone from the text, the order of the passes decides which value wins.
 * MainScaling and DescribeScaling serve another purpose: they find the rule by which the skill
 * grows and say what one level adds.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>The texts that explain a skill, with the numbers that one monster's attribute levels give it.</summary>
public sealed class SkillDescription(SkillDef skill, Dictionary<MonsterDef.Attribute, ModifiableIntStat> attributeLevels)
{
    /// <summary>
    /// Null if no buff is found under the skill's key; the buff's values then count as 0.
    /// </summary>
    private readonly BuffDef? _buff = GameDataManager.Instance.BuffDefs.GetValueOrDefault(skill.buffDebuff);

    /// <summary>The rule by which the skill, or else its buff, grows with an attribute.</summary>
    public AttributeScaledParam? MainScaling => skill.GetFirstAttributeScaling() ?? GetMainScaledParam(_buff);

    /// <summary>A buff that only produces another one is described by that one's rule.</summary>
    public static AttributeScaledParam? GetMainScaledParam(BuffDef? buff)
    {
        // Buffs may produce each other in a cycle.
        for (var seen = new HashSet<BuffDef>(); buff != null && seen.Add(buff); buff = GetProducedBuff(buff))
        {
            if (buff.GetFirstAttributeScaling() is { } rule)
                return rule;
        }
        return null;
    }

    /// <summary>What one attribute level adds: "+3 damage".</summary>
    public static string DescribeScaling(AttributeScaledParam rule)
    {
        if (rule.localizedParamName == null)
            return "localizedParamName is NULL";
        // The absolute scale takes precedence if a rule has both.
        var isAbsolute = rule.perLevelScaleAbs != 0;
        var value = isAbsolute ? rule.perLevelScaleAbs : rule.perLevelScalePctg;
        if (value == 0)
            return "";
        // Decides on the factor of 100, while isPercent below decides only on the sign. A relative
        // 0.05 becomes "+5%", but an absolute 2 whose name ends in "Pctg" becomes "+2%".
        var isFraction = rule.forcePercentCharacter || !isAbsolute;
        var isPercent = isFraction || rule.perLevelScalePctg != 0 || rule.localizedParamName.EndsWith("Pctg", StringComparison.Ordinal);
        var amount = LocalizeDecimals($"{value * (isFraction ? 100 : 1):+0.###;-0.###}");
        return $"{amount}{(isPercent ? "%" : "")} {GetLocalizedValue(rule.localizedParamName)}";
    }

    /// <summary>
    /// Decimals are localized once, over the finished text, so the filling steps don't do it
    /// themselves.
    /// </summary>
    public string GetText() => LocalizeDecimals(FillDescription());

    private string FillDescription()
    {
        var behaviour = string.IsNullOrEmpty(skill.controllerScript) ? null : SkillFactory.Create(skill.controllerScript);
        // An empty text from the script counts as none, and the general description is used.
        if (behaviour?.GetDescription(skill, attributeLevels) is { Length: > 0 } ownText)
            return ownText;
        var text = DataUtils.SafeFormatDescription(GetLocalizedValue(skill.localizedDescription), GetArguments());
        // Scaled values go before plain ones. If "damage" is 10 in the custom data and scales to
        // 14, [damage] becomes 14 here, and the later pass finds nothing to replace.
        text = FillScaledValues(text, skill, skill.attributeScaledParams, "skillData");
        if (_buff == null)
            return FillPlainValues(text, skill.custom);
        text = FillScaledValues(text, _buff, _buff.attributeScaledParams, "buffData");
        // The skill's own values come first, so they win over a buff value of the same name.
        return FillPlainValues(FillPlainValues(text, skill.custom), _buff.custom);
    }

    /// <summary>
    /// Null for a buff that names no product or an unknown one, which ends the search in
    /// GetMainScaledParam.
    /// </summary>
    private static BuffDef? GetProducedBuff(BuffDef buff) => string.IsNullOrEmpty(buff.buffProducedName)
        ? null
        : GameDataManager.Instance.BuffDefs.GetValueOrDefault(BuffDef.GenerateIdFromName(buff.buffProducedName));

    /// <summary>
    /// Replaces the name wherever it occurs, with one decimal at most: 12.34 becomes 12.3. A text
    /// without the name is unchanged.
    /// </summary>
    private static string Fill(string text, string name, float value) => text.Replace($"[{name}]", $"{value:0.#}");

    /// <summary>What {0} to {12} stand for in a description; 6 is spare.</summary>
    private object[] GetArguments()
    {
        // Cut to whole points before the test below, so a damage of 0.7 counts as 0 and the buff's
        // damage is shown instead.
        var damage = (int)skill.GetScaledCustomDataFloat("damage", attributeLevels);
        return
        [
            damage != 0 ? damage : (int)GetBuffValue("damage"),
            _buff?.lifeTimeInSecs ?? 0,
            GetBuffValue("damageAddedPercent") * 100,
            GetBuffValue("lifeStealPct") * 100,
            (int)GetBuffValue("resistance"),
            (int)GetBuffValue("totalHeal"),
            0,
            (int)GetBuffValue("damage"),
            (int)skill.GetScaledCustomDataFloat("baseDamage", attributeLevels),
            GetBuffValue("damageAdded"),
            GetBuffValue("energyRecoveryRateBonus") * 100,
            GetBuffValue("speedBonus") * 100,
            (int)GetBuffValue("damageAdded"),
        ];
    }

    private float GetBuffValue(string key) => _buff?.GetScaledCustomDataFloat(key, attributeLevels) ?? 0;

    /// <summary>Damage and heals come in whole points.</summary>
    private float GetScaledValue(IScaledDef def, AttributeScaledParam rule)
    {
        var value = def.GetScaledCustomDataFloat(rule.paramName, attributeLevels);
        // MathF.Round takes halves to the even number, so 12.5 becomes 12 and 13.5 becomes 14.
        // Values forced to percent keep their decimals.
        return rule is { localizedParamName: "param_damage" or "param_heal", forcePercentCharacter: false } ? MathF.Round(value) : value;
    }

    private string FillScaledValues(string text, IScaledDef def, List<AttributeScaledParam>? rules, string tableName)
    {
        foreach (var rule in rules ?? [])
        {
            // A rule without a paramName replaces the whole text so far with a note that names its
            // table.
            text = rule.paramName == null
                ? $"paramName is NULL for some {tableName}.AttributeScaledParams"
                : Fill(text, rule.paramName, GetScaledValue(def, rule));
        }
        return text;
    }

    private static string FillPlainValues(string text, Dictionary<string, JToken> values)
    {
        foreach (var (name, value) in values)
        {
            // Values that are not numbers are skipped, and their names stay in the text. The
            // invariant culture reads "0.5" the same way in every language.
            if (float.TryParse(DefParams.ToText(value), CultureInfo.InvariantCulture, out var number))
                text = Fill(text, name, number);
        }
        return text;
    }
}
