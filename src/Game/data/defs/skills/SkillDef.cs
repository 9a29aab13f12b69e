using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>A skill. What its custom and AI parameters mean is known to its behaviour class alone.</summary>
public class SkillDef : IScaledDef
{
    public enum CastType
    {
        Default,
        DoubleTap,
    }

    public enum TargetType
    {
        EnemySingle,
        EnemyAll,
        Self,
        AllySingle,
        AllyAll,
        Single,
        All,
    }

    public int id;
    public string name;
    public string localizedName;
    public string localizedDescription;
    public int points;
    public int icon;
    public string fxName;
    public int mpCost;
    public bool isTurbo;

    /// <summary>The turbo skill needs no style, and can be used more than once in a battle.</summary>
    public bool infiniteTurbo;

    /// <summary>No bonus brings the cast time below one second.</summary>
    public bool clampCastTime;

    /// <summary>In seconds, before bonuses.</summary>
    public float castTime;
    public MonsterDef.Attribute attribute;
    public CastType castType;
    public MovementType movementType;
    public TargetType targetType;
    public List<InterruptFlags> interruptFlagsList = [];
    public InterruptFlags interruptFlags;
    public float attackTime;
    public float attackMomentPercent;
    public string buffName;
    public string controllerScript;
    public string auxControllerScript;
    public ProjectileMovementParams? projectileMovementParams;
    public MovementParams? movementParams;
    public List<string> aiTags = [];
    public bool producesJumpSounds = true;
    public Dictionary<string, JToken> custom = [];
    public Dictionary<string, JToken> ai = [];
    public List<AttributeScaledParam>? attributeScaledParams;

    private bool? _doesDamage;
    private int? _buffDebuff;

    public int ID => id;

    public MonsterDef.Attribute Attribute => attribute;

    public MovementType MovementType => movementType;

    public ProjectileMovementParams? ProjectileMovementParams => projectileMovementParams;

    public MovementParams? MovementParams => movementParams;

    public Dictionary<string, JToken> CustomParams => custom;

    public List<AttributeScaledParam>? AttributeScaledParams => attributeScaledParams;

    public Dictionary<string, JToken> Ai => ai;

    /// <summary>It is ready only once its monster's style is fulfilled.</summary>
    [JsonIgnore]
    public bool NeedsStyle => isTurbo && !infiniteTurbo;

    [JsonIgnore]
    public bool DoesDamage => _doesDamage ??= custom.ContainsKey("damage");

    /// <summary>Id of the buff that the skill gives; 0 for none.</summary>
    [JsonIgnore]
    public int buffDebuff => _buffDebuff ??= string.IsNullOrEmpty(buffName) ? 0 : BuffDef.GenerateIdFromName(buffName);

    public AttributeScaledParam? GetFirstAttributeScaling() => attributeScaledParams is { Count: > 0 } rules ? rules[0] : null;

    public bool HasInterruptFlag(InterruptFlags flag) => (interruptFlags & flag) == flag;

    /// <summary>Joins the listed flags into one mask, once the table is read.</summary>
    public void ProcessInterruptFlags()
    {
        foreach (var flag in interruptFlagsList ?? [])
            interruptFlags |= flag;
    }

    public bool HasAITag(string tag) => aiTags.Contains(tag);

    public bool HasCustomData(string key) => custom.ContainsKey(key);

    public void SetCustomDataInt(string key, int value)
    {
        if (custom.ContainsKey(key))
            custom[key] = value;
        else
            Log.Error("SetCustomDataInt called with an invalid key");
    }

    public float GetCustomDataFloat(string key) => Find(custom, key, "customData") is { } value ? DefParams.ToFloat(value) : 0;

    public bool GetCustomDataBool(string key) => Find(custom, key, "customData") is { } value && DefParams.ToBool(value);

    /// <summary>Empty when the parameter is missing.</summary>
    public string GetCustomDataString(string key) => custom.TryGetValue(key, out var value) ? DefParams.ToText(value) : "";

    public float GetAIDataFloat(string key) => Find(ai, key, "ai") is { } value ? DefParams.ToFloat(value) : 0;

    public int GetAIDataInt(string key) => Find(ai, key, "ai") is { } value ? DefParams.ToInt(value) : 0;

    /// <summary>A custom parameter as it stands, grown with the monster's attribute levels.</summary>
    public float GetScaledCustomDataFloat(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes) =>
        custom.TryGetValue(key, out var value)
            ? DefParams.Scale(DefParams.ToFloat(value), attributeScaledParams, key, monsterAttributes)
            : 0;

    /// <summary>Uses integer arithmetic, so it may be lower than <see cref="GetScaledCustomDataFloat"/>.</summary>
    public int GetScaledCustomDataInt(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes) =>
        custom.TryGetValue(key, out var value)
            ? DefParams.Scale(DefParams.ToInt(value), attributeScaledParams, key, monsterAttributes)
            : 0;

    /// <summary>Reads a custom parameter that holds an object, as typed records by name.</summary>
    public static Dictionary<string, T> ToDictionary<T>(object value) =>
        Json.Read<Dictionary<string, T>>(Json.Write(value)) ?? [];

    private static JToken? Find(Dictionary<string, JToken> values, string key, string dictionary)
    {
        if (values.TryGetValue(key, out var value))
            return value;
        Log.Error("skillDef - key " + key + " not found in " + dictionary + " dictionary");
        return null;
    }
}
