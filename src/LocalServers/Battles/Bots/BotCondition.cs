using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>One of the "conditions" in a skill's "ai".</summary>
internal sealed class BotCondition
{
    /// <summary>A class derived from <see cref="AIConditionBase"/>.</summary>
    public string type = null!;
    public JToken? value;
    public bool negate;
}
