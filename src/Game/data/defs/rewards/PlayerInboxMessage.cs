using Newtonsoft.Json.Linq;

namespace MonsterFive;

public class PlayerInboxMessage
{
    public PlayerInboxMessageTypes Type;

    /// <summary>What the type says, for example a <see cref="SeasonEndRewardMessage"/>.</summary>
    public JToken? Data;
}
