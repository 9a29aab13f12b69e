namespace MonsterFive;

/// <summary>A value for each level. A level that is missing has the value that was added last.</summary>
public class CurveData
{
    public string name = "";
    public OrderedDictionary<int, float> values = [];

    public float this[int level] => values.TryGetValue(level, out var value) ? value
        : values.Count > 0 ? values.GetAt(values.Count - 1).Value
        : throw new InvalidOperationException($"The curve {name} has no values");
}
