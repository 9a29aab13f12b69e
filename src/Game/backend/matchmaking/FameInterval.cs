using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>The range of fame in which a player looks for opponents.</summary>
public readonly struct FameInterval
{
    [JsonProperty]
    private readonly int maxFame;
    [JsonProperty]
    private readonly int centralFame;
    [JsonProperty]
    private readonly int minFame;

    [JsonConstructor]
    public FameInterval(int minFame, int centralFame, int maxFame)
    {
        this.maxFame = Math.Max(maxFame, 0);
        this.centralFame = Math.Max(centralFame, 0);
        this.minFame = Math.Max(minFame, 0);
    }

    [JsonIgnore]
    public int CentralFame => centralFame;

    public bool Contains(int fame) => fame >= minFame && fame <= maxFame;

    public override string ToString() => $"[{minFame} - /{centralFame}/ - {maxFame}]";
}
