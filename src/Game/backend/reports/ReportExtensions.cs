/*
 * Creates, describes and sends problem reports by way of ProblemReports, so that callers can chain
 * these steps on the report itself.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public static class ReportExtensions
{
    private const string Description = "Description";

    public static Task<ProblemReport> CreateUserReportAsync() => ProblemReports.Create();

    /// <summary>
    /// Returns the report beside the result, so the caller still has it when sending fails.
    /// </summary>
    public static async Task<(bool Success, ProblemReport Report)> SendUserReportAsync(this ProblemReport report) =>
        (await ProblemReports.Send(report), report);

    /// <summary>Puts the text in place of an earlier description.</summary>
    public static void SetDescription(this ProblemReport report, string description)
    {
        // Removing before adding leaves exactly one description, however often this is called.
        report.Fields.RemoveAll(field => field.Name == Description);
        report.Fields.Add(new(Description, description));
    }
}
