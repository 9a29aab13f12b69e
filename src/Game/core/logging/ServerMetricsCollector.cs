/*
 * Keeps counters by name and logs them together at an interval. Increment, Decrement and Set reach
 * a counter through Get, which creates it on first use, and change it through Metric.Value, where
 * the extremes are tracked. Update writes the report when it is due.
 */
using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Named counters, written to the log every <see cref="GameConfig.SERVER_METRICS_LOG_INTERVAL"/> seconds.</summary>
public static class ServerMetricsCollector
{
    private static readonly OrderedDictionary<string, Metric> Metrics = [];
    private static double _nextLog;

    public static void Increment(string name) => Get(name).Add(1);

    public static void Decrement(string name) => Get(name).Add(-1);

    public static void Set(string name, int value) => Get(name).Value = value;

    /// <summary>To be called every frame.</summary>
    public static void Update()
    {
        // An interval of 0 reports at every call; only a negative one turns reports off.
        if (GameConfig.SERVER_METRICS_LOG_INTERVAL < 0 || Clock.RealTime < _nextLog)
            return;
        _nextLog = Clock.RealTime + GameConfig.SERVER_METRICS_LOG_INTERVAL;
        if (Metrics.Count == 0)
            return;
        var lines = new StringBuilder();
        foreach (var (name, metric) in Metrics)
            lines.Append($"[{name}] {metric}\n");
        Log.Info(lines.ToString());
    }

    private static Metric Get(string name)
    {
        if (!Metrics.TryGetValue(name, out var metric))
            Metrics[name] = metric = new();
        return metric;
    }

    /// <summary>A counter with the least and the greatest value it ever had.</summary>
    public sealed class Metric
    {
        private int _value;

        public bool IsSet { get; private set; }

        public int Minimum { get; private set; }

        public int Maximum { get; private set; }

        public int Value
        {
            get => _value;
            set
            {
                // IsSet is read before it turns true below, so the first value becomes both
                // extremes instead of being compared with 0. Setting 5 and then 3 gives minimum 3
                // and maximum 5.
                Minimum = IsSet ? Math.Min(Minimum, value) : value;
                Maximum = IsSet ? Math.Max(Maximum, value) : value;
                _value = value;
                IsSet = true;
            }
        }

        public void Add(int amount) => Value += amount;

        /// <summary>
        /// Clearing IsSet makes the next value start both extremes afresh, so the zeros here do not
        /// count as a minimum or maximum.
        /// </summary>
        public void Reset()
        {
            _value = 0;
            Minimum = 0;
            Maximum = 0;
            IsSet = false;
        }

        public override string ToString() => $"Value:{Value}, Max:{Maximum}, Min:{Minimum}";
    }
}
