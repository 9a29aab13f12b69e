using System.Globalization;
using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>Reads the open parameters of skills and buffs, and scales them with a monster's attribute levels.</summary>
internal static class DefParams
{
    /// <summary>A number as it stands, or a text that holds one.</summary>
    public static float ToFloat(JToken value) => (float)value;

    /// <summary>Rounds to the nearest integer, halves to the even one.</summary>
    public static int ToInt(JToken value) => (int)value;

    public static bool ToBool(JToken value) => (bool)value;

    /// <summary>The value's text; the JSON text of an array or object.</summary>
    public static string ToText(JToken value) => value is JValue single
        ? single.ToString(CultureInfo.InvariantCulture)
        : value.ToString(Formatting.None);

    /// <summary>An array of texts, or a text that holds one.</summary>
    public static List<string> ToTexts(JToken value) => Json.Read<List<string>>(ToText(value)) ?? [];

    /// <summary>The rule that scales a parameter, with the monster's level in its attribute. Only the first rule counts.</summary>
    public static bool TryGetScaling(List<AttributeScaledParam>? rules, string key,
        Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes, out AttributeScaledParam rule, out int level)
    {
        rule = null!;
        level = 0;
        if (rules == null || monsterAttributes == null)
            return false;
        foreach (var candidate in rules)
        {
            if (candidate.paramName != key)
                continue;
            rule = candidate;
            if (!monsterAttributes.TryGetValue(candidate.attribute, out var stat))
                return false;
            level = stat.GetTotalValue();
            return true;
        }
        return false;
    }

    public static float Scale(float value, List<AttributeScaledParam>? rules, string key,
        Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes)
    {
        if (!TryGetScaling(rules, key, monsterAttributes, out var rule, out var level))
            return value;
        value += rule.perLevelScaleAbs * level;
        if (rule.perLevelScalePctg != 0)
            for (var i = 0; i < level; i++)
                value += value * rule.perLevelScalePctg;
        return value;
    }

    /// <summary>The same in integer arithmetic: each step rounds down, so small percentages do nothing to small values.</summary>
    public static int Scale(int value, List<AttributeScaledParam>? rules, string key,
        Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes)
    {
        if (!TryGetScaling(rules, key, monsterAttributes, out var rule, out var level))
            return value;
        value += (int)(rule.perLevelScaleAbs * level);
        if (rule.perLevelScalePctg != 0)
            for (var i = 0; i < level; i++)
                value += (int)(rule.perLevelScalePctg * value);
        return value;
    }
}
