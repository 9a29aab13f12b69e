namespace MonsterFive.Engine;

public sealed record ProblemReportSettings
{
    /// <summary>For a service that collects events; reports of a desktop carry the log file instead.</summary>
    public int MaximumEventCount { get; init; } = 100;

    public MetricsGatheringMode MetricsGatheringMode { get; init; } = MetricsGatheringMode.Disabled;

    /// <summary>The newest frame times, each the mean of <see cref="FramesPerMeasure"/> frames.</summary>
    public int MaximumMeasureCount { get; init; } = 300;

    public int FramesPerMeasure { get; init; } = 60;

    public int MaximumScreenshotCount { get; init; } = 10;
}
