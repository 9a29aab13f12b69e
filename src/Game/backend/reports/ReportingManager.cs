/*
 * Builds a problem report from player input, log file and device data, and sends it through the
 * ProblemReports library. Initialize applies the stored settings and pings; after that Update has
 * to run every frame to step the library. CreateUserReport fills a report and SubmitUserReport
 * sends it, with CreateAndSendUserReport chaining the two. Each of the two steps has its own busy
 * flag, so one report can be created while another is being sent.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes and sends problem reports, with the log file attached. One at a time; a second request is refused.</summary>
public sealed class ReportingManager
{
    private const int LargeScreenshot = 2048;
    private const int SmallScreenshot = 512;

    private bool _isSubmitting;
    private bool _isCreatingUserReport;

    private ReportingManager()
    {
    }

    public static ReportingManager Instance { get; } = new();

    public void Initialize()
    {
        // Settings are assigned before the ping goes out. The ping is not awaited, so Initialize
        // returns at once.
        ReConfigure();
        ProblemReports.Ping().Forget();
    }

    /// <summary>To be called when the player's configuration has been stored.</summary>
    public void ReConfigure() => ProblemReports.Settings = GetConfiguration();

    /// <summary>To be called once a frame.</summary>
    public void Update() => ProblemReports.Step();

    /// <summary>Null while another report is being made.</summary>
    public async Task<ProblemReport?> CreateUserReport(
        string category, string playerId, string summary, string description, bool takeScreenshot)
    {
        // The flag is set before the first await, so a call that comes in while this one waits
        // gets null instead of mixing its screenshots with these.
        if (_isCreatingUserReport)
            return null;
        _isCreatingUserReport = true;
        try
        {
            // Drops screenshots left from an earlier report, which would otherwise be able to end
            // up in this one.
            ProblemReports.ClearScreenshots();
            if (takeScreenshot)
            {
                ProblemReports.RequestScreenshot(LargeScreenshot, LargeScreenshot);
                ProblemReports.RequestScreenshot(SmallScreenshot, SmallScreenshot);
            }
            var report = await ReportExtensions.CreateUserReportAsync();
            if (report.ProjectIdentifier.Length == 0)
                Log.Warning("The report's project identifier is not set. Set one where the reports are configured.");
            AttachLog(report);
            report.Dimensions.Add(new("Platform.Version", GetPlatformVersion(report)));
            report.Dimensions.Add(new("Category", category));
            report.Summary = summary;
            report.SetDescription(description);
            report.Fields.Add(new("PlayerId", playerId));
            return report;
        }
        finally
        {
            // Runs on exceptions too; without it one failed report would block all later ones.
            _isCreatingUserReport = false;
        }
    }

    /// <summary>False while another report is being sent.</summary>
    public async Task<bool> SubmitUserReport(ProblemReport report)
    {
        if (_isSubmitting)
            return false;
        _isSubmitting = true;
        try
        {
            var (accepted, _) = await report.SendUserReportAsync();
            if (accepted)
                Log.Info("User report submitted successfully");
            else
                Log.Error("Error submitting user report");
            return accepted;
        }
        finally
        {
            _isSubmitting = false;
        }
    }

    /// <summary>
    /// A null report ends the chain with false before anything is sent.
    /// </summary>
    public async Task<bool> CreateAndSendUserReport(string category, string playerId, string summary, string description) =>
        await CreateUserReport(category, playerId, summary, description, takeScreenshot: false) is { } report
            && await SubmitUserReport(report);

    private static ProblemReportSettings GetConfiguration()
    {
        // Only a stored 1 turns metrics on; any other number disables them.
        var mode = Preferences.GetInt(GameConfig.ENABLE_REPORT_METRICS_KEY) == 1
            ? MetricsGatheringMode.Automatic
            : MetricsGatheringMode.Disabled;
        Log.Info("ReportingManager loaded configuration (metricsGatheringMode={0})", mode);
        return new() { MetricsGatheringMode = mode };
    }

    private static void AttachLog(ProblemReport report)
    {
        // A log that can't be read costs only the attachment: the exception is logged and the
        // report goes on without it.
        try
        {
            if (Files.Exists(LogRouter.FilePath))
                report.Attachments.Add(new(LogRouter.FileName, LogRouter.FileName, "text/plain", Files.ReadBytes(LogRouter.FilePath)));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>What the report knows of the device counts before what the game knows.</summary>
    private static string GetPlatformVersion(ProblemReport report)
    {
        // The last entry of a name wins: with Version entries 1.0 and then 1.1 the result ends in
        // ".1.1". The game's own value is used only if no entry has the name.
        string Last(string name, string otherwise) => report.DeviceMetadata.FindLast(value => value.Name == name)?.Value ?? otherwise;
        return $"{Last("Platform", Application.PlatformName)}.{Last("Version", Application.Version)}";
    }
}
