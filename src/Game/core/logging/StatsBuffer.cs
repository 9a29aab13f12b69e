/*
 * Each Update overwrites the oldest sample, then recomputes the statistics from the whole array,
 * so its cost depends on the buffer's size.
 */
namespace MonsterFive;

/// <summary>A ring buffer of a value's latest samples. Places that are still empty count as 0.</summary>
public class StatsBuffer(int size = 200)
{
    /// <summary>
    /// At least one place, so that the modulo and the divisions by the length never meet zero.
    /// </summary>
    private readonly int[] _samples = new int[Math.Max(size, 1)];
    private int _next;

    /// <summary>Never below 0.</summary>
    public int Maximum { get; private set; }

    /// <summary>
    /// Not above 0 until the buffer is full, since empty places take part.
    /// </summary>
    public int Minimum { get; private set; }

    public int Current { get; private set; }

    public float Average { get; private set; }

    /// <summary>The average difference between neighbouring samples.</summary>
    public float Jitter { get; private set; }

    public void Update(int value)
    {
        UpdateBuffer(value);
        CalculateStats();
    }

    private void UpdateBuffer(int value)
    {
        Current = value;
        _samples[_next] = value;
        _next = (_next + 1) % _samples.Length;
    }

    /// <summary>
    /// With size 4, after 5 and 7 the places hold 5, 7, 0, 0: Average is 12 / 4 = 3, Jitter (2 + 7
    /// + 0) / 4 = 2.25.
    /// </summary>
    private void CalculateStats()
    {
        var sum = 0f;
        var change = 0f;
        Minimum = int.MaxValue;
        Maximum = 0;
        for (var i = 0; i < _samples.Length; i++)
        {
            Minimum = Math.Min(Minimum, _samples[i]);
            Maximum = Math.Max(Maximum, _samples[i]);
            sum += _samples[i];
            change += i == 0 ? 0 : Math.Abs(_samples[i] - _samples[i - 1]);
        }
        Average = sum / _samples.Length;
        Jitter = change / _samples.Length;
    }
}
