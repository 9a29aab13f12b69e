namespace MonsterFive.Engine;

/// <summary>A value over time: cubic Hermite splines between keys. Before the first and after the last key it holds their value.</summary>
public sealed class Curve
{
    private readonly Key[] _keys;

    /// <summary>Keys in order of time.</summary>
    public Curve(params Key[] keys) => _keys = keys;

    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    /// <summary>Linear from point to point.</summary>
    public static Curve Linear(params (float Time, float Value)[] points)
    {
        var keys = new Key[points.Length];
        for (var i = 0; i < points.Length; i++)
            keys[i] = new Key(points[i].Time, points[i].Value, SlopeTo(i), SlopeTo(i + 1));
        return new Curve(keys);

        float SlopeTo(int i) => i <= 0 || i >= points.Length
            ? 0
            : (points[i].Value - points[i - 1].Value) / (points[i].Time - points[i - 1].Time);
    }

    public float Evaluate(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
        {
            if (time < _keys[i].Time)
                return Between(_keys[i - 1], _keys[i], time);
        }
        return _keys[^1].Value;
    }

    private static float Between(Key from, Key to, float time)
    {
        var span = to.Time - from.Time;
        var t = (time - from.Time) / span;
        var t2 = t * t;
        var t3 = t * t * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.SlopeIn;
    }

    /// <summary>A point of the curve with its tangents.</summary>
    public readonly record struct Key(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);
}
