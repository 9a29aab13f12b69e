using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>Argument of the script that unlocks and opens chests and eggs.</summary>
public class UseContainerRequest
{
    public string ItemInstanceId;
    /// <summary>Pays for what is left of the opening time.</summary>
    public bool accelerate;
    /// <summary>"unlock" starts the opening time, "open" opens.</summary>
    public string action;
    /// <summary>What the game has taken off its own count already, by its own clock. It is not sent.</summary>
    [JsonIgnore]
    public int PrepaidGems;
}
