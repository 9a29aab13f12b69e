using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>A buff or debuff. What its custom and AI parameters mean is known to its behaviour class alone.</summary>
public class BuffDef : IScaledDef
{
    public string name;
    public int icon;

    /// <summary>Has no icon in the battle.</summary>
    public bool hidden;
    public bool removableWithChange = true;
    public bool stackable = true;
    public bool removableWithSkill = true;
    public MonsterDef.Attribute attribute;
    public string iconText;
    public string fxName;

    /// <summary>Family of the buff, for example "Stance".</summary>
    public string tag;
    public float lifeTimeInSecs;

    /// <summary>Time between two steps; 0 for none.</summary>
    public float timeStepInSecs;

    /// <summary>The first step waits too, in place of coming at once.</summary>
    public bool delayFirstStep;
    public string controllerScript;
    public bool isDebuff;

    /// <summary>Highest level that it reaches by being given again.</summary>
    public int maxBufflevel;

    /// <summary>The buff that follows when this one ends.</summary>
    public string buffProducedName;
    public Dictionary<string, JToken> custom = [];
    public Dictionary<string, JToken> ai = [];
    public List<AttributeScaledParam> attributeScaledParams = [];
    public Dictionary<string, float[]> perLevelParams = [];
    public ProjectileMovementParams? projectileMovementParams;
    public List<string> aiTags = [];
    public MovementType movementType;
    public MovementParams? movementParams;

    private int? _id;

    /// <summary>A hash of the name.</summary>
    [JsonIgnore]
    public int ID => _id ??= GenerateIdFromName(name);

    public MonsterDef.Attribute Attribute => attribute;

    public MovementType MovementType => movementType;

    public ProjectileMovementParams? ProjectileMovementParams => projectileMovementParams;

    public MovementParams? MovementParams => movementParams;

    public List<AttributeScaledParam> AttributeScaledParams => attributeScaledParams;

    public Dictionary<string, JToken> Ai => ai;

    /// <summary>The battle server computes the same hash, so no step of it may change.</summary>
    public static int GenerateIdFromName(string name)
    {
        uint even = 5381, odd = 5381;
        for (var i = 0; i < name.Length && name[i] != 0; i += 2)
        {
            even = (even * 33) ^ name[i];
            if (i + 1 == name.Length || name[i + 1] == 0)
                break;
            odd = (odd * 33) ^ name[i + 1];
        }
        return (int)(even + odd * 1566083941);
    }

    public AttributeScaledParam? GetFirstAttributeScaling() => attributeScaledParams is { Count: > 0 } rules ? rules[0] : null;

    public bool HasAITag(string tag) => aiTags.Contains(tag);

    public bool HasCustomData(string key) => custom.ContainsKey(key);

    public bool GetCustomDataBool(string key) => Find(custom, key, "customData") is { } value && DefParams.ToBool(value);

    public float GetCustomDataFloat(string key) => Find(custom, key, "customData") is { } value ? DefParams.ToFloat(value) : 0;

    public int GetCustomDataInt(string key) => Find(custom, key, "customData") is { } value ? DefParams.ToInt(value) : 0;

    public string GetCustomDataString(string key) => Find(custom, key, "customData") is { } value ? DefParams.ToText(value) : "";

    public List<string>? GetCustomDataStringList(string key) =>
        Find(custom, key, "customData") is { } value ? DefParams.ToTexts(value) : null;

    public float GetAiDataFloat(string key) => Find(ai, key, "ai") is { } value ? DefParams.ToFloat(value) : 0;

    public int GetAiDataInt(string key) => Find(ai, key, "ai") is { } value ? DefParams.ToInt(value) : 0;

    /// <summary>A custom parameter as it stands, grown with the monster's attribute levels.</summary>
    public float GetScaledCustomDataFloat(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes) =>
        custom.TryGetValue(key, out var value)
            ? DefParams.Scale(DefParams.ToFloat(value), attributeScaledParams, key, monsterAttributes)
            : 0;

    public int GetScaledCustomDataInt(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes) =>
        (int)GetScaledCustomDataFloat(key, monsterAttributes);

    /// <summary>A parameter given for each buff level, from 1. Levels beyond the list read its nearest end.</summary>
    public float GetCustomDataForLevel(string key, int level) =>
        perLevelParams.TryGetValue(key, out var values) && values is { Length: > 0 }
            ? values[Math.Clamp(level - 1, 0, values.Length - 1)]
            : 0;

    public float GetScaledCustomDataForLevel(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes,
        int level) => DefParams.Scale(GetCustomDataForLevel(key, level), attributeScaledParams, key, monsterAttributes);

    private static JToken? Find(Dictionary<string, JToken> values, string key, string dictionary)
    {
        if (values.TryGetValue(key, out var value))
            return value;
        Log.Error("buffDebuffData - key " + key + " not found in " + dictionary + " dictionary");
        return null;
    }
}
