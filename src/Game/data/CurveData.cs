namespace MonsterFive;

/// <summary>A value for each level. A level that is missing has that of the next lower one; below the first, the last value.</summary>
public class CurveData
{
    public string name = "";
    public OrderedDictionary<int, float> values = [];

    public float this[int level] => values.TryGetValue(level, out var value) ? value
        : values.Count == 0 ? throw new InvalidOperationException($"The curve {name} has no values")
        : values.GetAt(FindLevelBelow(level)).Value;

    private int FindLevelBelow(int level)
    {
        for (var i = values.Count - 1; i >= 0; i--)
        {
            if (values.GetAt(i).Key < level)
                return i;
        }
        return values.Count - 1;
    }
}
