namespace MonsterFive.Engine;

/// <summary>A colour that changes from key to key. Before the first and after the last key it holds their colour.</summary>
public sealed class Gradient(params (double Time, Color Color)[] keys)
{
    public Color Evaluate(float time)
    {
        if (keys.Length == 0)
            return Color.White;
        if (time <= keys[0].Time)
            return keys[0].Color;
        for (var i = 1; i < keys.Length; i++)
        {
            var (from, before) = keys[i - 1];
            var (to, after) = keys[i];
            if (time < to)
                return Color.Lerp(before, after, (float)((time - from) / (to - from)));
        }
        return keys[^1].Color;
    }
}
