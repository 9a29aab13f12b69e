/*
 * Checks a user report from creation to the files it leaves on disk. A log is written first, the
 * report is created and given a new description, and submitting it must leave a single folder
 * under Reports. The text of report.json and log.txt is then compared with what went in.
 */
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class ReportingTests : GameTest
{
    private static ReportingManager Reports => ReportingManager.Instance;

    [Fact]
    public void ReportCarriesWhatThePlayerToldAndTheLog()
    {
        File.WriteAllText(LogRouter.FilePath, "what happened");
        Step();

        var creation = Reports.CreateUserReport("Custom", "P1", "Summary", "first words", takeScreenshot: true);
        // This request is made before the first has been finished. It ends without a report, and
        // the first must still give one.
        Assert.Null(Finish(Reports.CreateUserReport("Custom", "P1", "", "", takeScreenshot: false)));
        var report = Finish(creation)!;
        report.SetDescription("better words");

        Assert.True(Finish(Reports.SubmitUserReport(report)));
        var folder = Assert.Single(Directory.GetDirectories(Path.Combine(Files.DataFolder, "Reports")));
        Assert.Equal("what happened", File.ReadAllText(Path.Combine(folder, "log.txt")));
        var written = JObject.Parse(File.ReadAllText(Path.Combine(folder, "report.json")));
        Assert.Equal(["PlayerId=P1", "Description=better words"], written["Fields"]!.Select(field => $"{field["Name"]}={field["Value"]}"));
        Assert.Contains(
            $"{Application.PlatformName}.{Application.Version}",
            written["Dimensions"]!.Select(value => (string?)value["Value"]));
    }
}
