/*
 * Supplies the region latencies that go out with each ticket. GetRegionalLatency starts
 * FindLatency, which takes the stored values if they are still usable and otherwise measures and
 * stores new ones. It then sets _regionalLatency and completes _latencyReady, for which
 * CreateTicket waits. GetRegionalLatency therefore has to be called at some point, or tickets wait
 * without end.
 */
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The round-trip times to the regions, measured every other day.</summary>
public sealed partial class HttpMatchmakingService
{
    private const string LatencyKey = "regionalLatency";
    private const string LastCheckKey = "lastRegionalLatencyCheck";
    private const string OwnerKey = "regionalLatencyOwner";
    private const string LastCheckFormat = "yyyyMMddTHH:mm:ssZ";

    /// <summary>
    /// Null until the first run ends; after that it may be empty, if the measurement failed.
    /// </summary>
    private Dictionary<string, int>? _regionalLatency;

    // A second run shares the signal of one that is still under way, so that no ticket waits for a signal nobody gives.
    private TaskCompletionSource _latencyReady = new();

    public void GetRegionalLatency()
    {
        // A finished signal is replaced, so tickets asked for from now on wait for the new run's
        // values.
        if (_latencyReady.Task.IsCompleted)
            _latencyReady = new();
        FindLatency().Forget();
    }

    private async Task FindLatency()
    {
        var latency = ReadStoredLatency();
        if (latency.Count > 0)
            LogBest(
                "[HttpMatchmakingService] regional latencies retrieved from saved data. "
                + "Min latency for regionCode {0}, with latency of {1}",
                latency);
        else
            latency = await MeasureAndStore();
        // Must be set before the signal, because a waiting ticket may continue inside TrySetResult
        // and reads this field at once.
        _regionalLatency = latency;
        _latencyReady.TrySetResult();
    }

    private async Task<Dictionary<string, int>> MeasureAndStore()
    {
        var latency = await Measure();
        // An empty result is not stored, so the next run measures again instead of reusing a
        // failure.
        if (latency.Count > 0)
        {
            Preferences.SetText(LatencyKey, Json.Write(latency));
            Preferences.SetText(OwnerKey, GameConfig.CacheOwner);
            Preferences.SetText(LastCheckKey, DateTimeHelper.UtcNow.ToString(LastCheckFormat, CultureInfo.InvariantCulture));
            LogBest(
                "[HttpMatchmakingService] regional latencies measured successfully! Min latency for regionCode {0}, with latency of {1}",
                latency);
        }
        else
        {
            Log.Error("Invalid latency data retrieved");
        }
        return latency;
    }

    /// <summary>Empty when nothing is stored, or when it is too old, damaged or from another back end.</summary>
    private static Dictionary<string, int> ReadStoredLatency()
    {
        // Reads the stamp as UTC and keeps it so; otherwise the device's time zone would shift the
        // age worked out below.
        const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (Preferences.GetText(OwnerKey) != GameConfig.CacheOwner)
            return [];
        var stored = Preferences.GetText(LastCheckKey);
        if (!DateTime.TryParseExact(stored, LastCheckFormat, CultureInfo.InvariantCulture, Utc, out var lastCheck))
            return [];
        // The absolute value also rejects stamps from the future, left when the clock is set back.
        // With an interval of 48, a stamp 50 hours ahead gives -50, counts as 50 and leads to a
        // new measurement.
        if (Math.Abs((DateTimeHelper.UtcNow - lastCheck).TotalHours) >= GameConfig.LATENCY_EVAL_INTERVAL_HOURS)
            return [];
        return DataUtils.ReadJson(Preferences.GetText(LatencyKey), LatencyKey, Json.Read<Dictionary<string, int>>) ?? [];
    }

    private static async Task<Dictionary<string, int>> Measure()
    {
        try
        {
            return await RegionalLatencyUtility.GetRegionalLatency();
        }
        catch (Exception exception)
        {
            // The exception ends here as an empty result, so FindLatency still reaches its signal
            // and no ticket is left waiting.
            Log.Exception(exception);
            return [];
        }
    }

    /// <summary>
    /// Needs at least one region, since MinBy throws on an empty dictionary; both callers check the
    /// count first.
    /// </summary>
    private static void LogBest(string format, Dictionary<string, int> latency)
    {
        var best = latency.MinBy(region => region.Value);
        Log.Info(format, best.Key, best.Value);
    }
}
