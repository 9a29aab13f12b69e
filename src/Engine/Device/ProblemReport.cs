namespace MonsterFive.Engine;

/// <summary>A report of a problem, from a player or a developer.</summary>
public sealed class ProblemReport
{
    public string ProjectIdentifier { get; init; } = "";

    public string Summary { get; set; } = "";

    public List<ReportValue> Dimensions { get; } = [];

    public List<ReportValue> Fields { get; } = [];

    public List<ReportValue> DeviceMetadata { get; init; } = [];

    public List<ReportAttachment> Attachments { get; } = [];

    /// <summary>PNG files, the largest first.</summary>
    public IReadOnlyList<byte[]> Screenshots { get; init; } = [];

    /// <summary>Milliseconds a frame took on average, oldest first.</summary>
    public IReadOnlyList<float> FrameTimes { get; init; } = [];

    public byte[]? Thumbnail => Screenshots.Count > 0 ? Screenshots[^1] : null;
}
