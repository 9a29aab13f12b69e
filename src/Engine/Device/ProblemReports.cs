using System.Globalization;

namespace MonsterFive.Engine;

/// <summary>
/// Makes problem reports. No service takes them, so each goes into a folder of its own under "Reports" in the data folder.
/// </summary>
public static class ProblemReports
{
    private static readonly List<(int Width, int Height)> Requested = [];
    private static readonly Queue<float> FrameTimes = new();

    private static float _measured;
    private static int _frames;

    public static ProblemReportSettings Settings { get; set; } = new();

    /// <summary>Names this game to whoever reads the reports.</summary>
    public static string ProjectIdentifier { get; set; } = Application.Identifier;

    /// <summary>What the window shows, asked at the end of a frame. The window sets it; without one there are no screenshots.</summary>
    public static Func<Picture?> Capture { get; set; } = () => null;

    public static string Folder => Path.Combine(Files.DataFolder, "Reports");

    /// <summary>Whether reports can be sent. Completes in the next frame.</summary>
    public static async Task<bool> Ping()
    {
        await Wait.ForNextFrame();
        return Try(() => Directory.CreateDirectory(Folder));
    }

    /// <summary>Call this once a frame. It measures the frame if the settings say so.</summary>
    public static void Step()
    {
        if (Settings.MetricsGatheringMode != MetricsGatheringMode.Automatic)
            return;
        _measured += Clock.FrameTime;
        if (++_frames < Settings.FramesPerMeasure)
            return;
        FrameTimes.Enqueue(_measured * 1000 / _frames);
        while (FrameTimes.Count > Settings.MaximumMeasureCount)
            FrameTimes.Dequeue();
        _measured = 0;
        _frames = 0;
    }

    /// <summary>Asks for a screenshot of at most this size in the next report.</summary>
    public static void RequestScreenshot(int width, int height)
    {
        if (Requested.Count < Settings.MaximumScreenshotCount)
            Requested.Add((width, height));
    }

    public static void ClearScreenshots() => Requested.Clear();

    /// <summary>Takes the screenshots at the end of this frame, and returns a report that holds them.</summary>
    public static async Task<ProblemReport> Create()
    {
        await Wait.ForEndOfFrame();
        var picture = Requested.Count > 0 ? Capture() : null;
        var sizes = Requested.OrderByDescending(size => size.Width * size.Height).ToArray();
        Requested.Clear();
        return new()
        {
            ProjectIdentifier = ProjectIdentifier,
            DeviceMetadata = [new("Model", Device.Model), new("Graphics", Display.GraphicsVersion)],
            FrameTimes = [.. FrameTimes],
            Screenshots = picture == null ? [] : await Task.Run(() => sizes.Select(size => Shrink(picture, size).ToPng()).ToArray()),
        };
    }

    /// <summary>False if the report could not be written.</summary>
    public static async Task<bool> Send(ProblemReport report)
    {
        var name = Clock.UtcNow.ToString("yyyy-MM-dd HH.mm.ss ", CultureInfo.InvariantCulture) + Guid.NewGuid().ToString("N")[..8];
        var folder = Path.Combine(Folder, name);
        return await Task.Run(() => Try(() => Write(report, folder)));
    }

    private static void Write(ProblemReport report, string folder)
    {
        var unfinished = folder + ".tmp";
        Files.WriteText(Path.Combine(unfinished, "report.json"), Json.Write(new
        {
            report.ProjectIdentifier, report.Summary, report.Dimensions, report.Fields, report.DeviceMetadata, report.FrameTimes,
        }, indented: true));
        for (var i = 0; i < report.Screenshots.Count; i++)
            Files.WriteBytes(Path.Combine(unfinished, $"screenshot{i + 1}.png"), report.Screenshots[i]);
        foreach (var attachment in report.Attachments)
            Files.WriteBytes(Path.Combine(unfinished, Path.GetFileName(attachment.FileName.Replace('\\', '/'))), attachment.Data);
        Directory.Move(unfinished, folder);
    }

    private static Picture Shrink(Picture picture, (int Width, int Height) most)
    {
        while (picture.Width > most.Width || picture.Height > most.Height)
            picture = picture.Halve();
        return picture;
    }

    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("[ProblemReports] {0}", exception.Message);
            return false;
        }
    }
}
