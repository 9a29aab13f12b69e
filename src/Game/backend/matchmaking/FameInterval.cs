/*
 * Holds an unchangeable range of fame around a centre, which Newtonsoft.Json writes from the
 * private fields and reads back through the constructor.
 */
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>The range of fame in which a player looks for opponents.</summary>
public readonly struct FameInterval
{
    [JsonProperty("maxFame")]
    private readonly int _maxFame;
    [JsonProperty("centralFame")]
    private readonly int _centralFame;
    [JsonProperty("minFame")]
    private readonly int _minFame;

    /// <summary>
    /// The parameter names must match the JSON names, since the reader pairs them. Negative values
    /// become 0: (-50, 100, 250) is kept as 0, 100, 250. The order is not checked, and a minimum
    /// above the maximum contains nothing.
    /// </summary>
    [JsonConstructor]
    public FameInterval(int minFame, int centralFame, int maxFame)
    {
        _maxFame = Math.Max(maxFame, 0);
        _centralFame = Math.Max(centralFame, 0);
        _minFame = Math.Max(minFame, 0);
    }

    /// <summary>
    /// The field is already written as centralFame; without this attribute the value would appear
    /// twice.
    /// </summary>
    [JsonIgnore]
    public int CentralFame => _centralFame;

    /// <summary>
    /// Both ends belong to the range.
    /// </summary>
    public bool Contains(int fame) => fame >= _minFame && fame <= _maxFame;

    public override string ToString() => $"[{_minFame} - /{_centralFame}/ - {_maxFame}]";
}
