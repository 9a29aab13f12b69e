namespace MonsterFive.Engine;

public sealed record ProblemReportSettings
{
    public MetricsGatheringMode MetricsGatheringMode { get; init; } = MetricsGatheringMode.Disabled;

    /// <summary>The newest frame times, each the mean of <see cref="FramesPerMeasure"/> frames.</summary>
    public int MaximumMeasureCount { get; init; } = 300;

    public int FramesPerMeasure { get; init; } = 60;

    public int MaximumScreenshotCount { get; init; } = 10;
}
