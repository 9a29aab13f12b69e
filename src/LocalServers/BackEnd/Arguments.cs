using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>
/// The members of a request. One that is missing or of the wrong kind ends the call with a <see cref="BadArgumentException"/>.
/// </summary>
public sealed class Arguments(JToken? members)
{
    public string Text(string name) =>
        TextOrNone(name) is { Length: > 0 } text ? text : throw new BadArgumentException($"{name} is missing");

    public string? TextOrNone(string name) => Find(name, JTokenType.String)?.Value<string>();

    public int Number(string name) =>
        Find(name, JTokenType.Integer) is JValue { Value: long and >= int.MinValue and <= int.MaxValue and var number }
            ? (int)number
            : throw new BadArgumentException($"{name} is missing or out of range");

    /// <summary>False if it is missing.</summary>
    public bool Flag(string name) => Find(name, JTokenType.Boolean)?.Value<bool>() ?? false;

    /// <summary>None if it is missing.</summary>
    public List<string>? Texts(string name) => (Find(name, JTokenType.Array) as JArray)?
        .Select(item => item.Type == JTokenType.String ? item.Value<string>()! : throw NoText(name))
        .ToList();

    /// <summary>A missing object has no members.</summary>
    public Arguments Inner(string name) => new(Find(name, JTokenType.Object));

    /// <summary>Texts by name; a null counts as none.</summary>
    public Dictionary<string, string?> Map(string name) => (Find(name, JTokenType.Object) as JObject ?? []).Properties().ToDictionary(
        member => member.Name,
        member => member.Value.Type is JTokenType.String or JTokenType.Null ? member.Value.Value<string?>() : throw NoText(name));

    private static BadArgumentException NoText(string name) => new($"{name} holds something else than texts");

    private JToken? Find(string name, JTokenType type)
    {
        if ((members as JObject)?[name] is not { Type: not JTokenType.Null } value)
            return null;
        return value.Type == type ? value : throw new BadArgumentException($"{name} is of the wrong kind");
    }
}
