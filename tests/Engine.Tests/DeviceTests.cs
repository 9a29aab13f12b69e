using System.Globalization;

namespace MonsterFive.Engine.Tests;

public sealed class DeviceTests : SceneTest
{
    [Theory]
    [InlineData("en-US", SystemLanguage.English)]
    [InlineData("es", SystemLanguage.Spanish)]
    [InlineData("nb-NO", SystemLanguage.Norwegian)]
    [InlineData("hr-HR", SystemLanguage.SerboCroatian)]
    [InlineData("zh-CN", SystemLanguage.ChineseSimplified)]
    [InlineData("zh-TW", SystemLanguage.ChineseTraditional)]
    [InlineData("sw-KE", SystemLanguage.Unknown)]
    [InlineData("", SystemLanguage.Unknown)]
    public void SystemLanguageFollowsTheCulture(string culture, SystemLanguage language) =>
        Assert.Equal(language, Device.LanguageOf(new CultureInfo(culture)));

    [Fact]
    public void UniqueIdStaysTheSameAndOutOfTheLog()
    {
        var id = Device.UniqueId;
        Preferences.Reload();
        Assert.Equal(id, Device.UniqueId);
        Assert.Empty(Logged);
    }

    /// <summary>
    /// The other game has read the preferences before they held an id. Older accounts have their id only there, and no file "device".
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("old")]
    public void AnotherGameThatOverwritesThePreferencesDoesNotChangeTheId(string former)
    {
        Preferences.SetText("DeviceId", former);
        var id = Device.UniqueId;
        Preferences.Reload();
        Files.WriteText(Path.Combine(Files.DataFolder, "preferences.json"), "{}");
        Assert.Equal(id, Device.UniqueId);
    }

    [Fact]
    public void AlertsComeOneByOneAndAnswerInALaterFrame()
    {
        var first = new Alert("t", "x", "ok") { OnPressed = () => Calls.Add("pressed"), OnDismissed = () => Calls.Add("dismissed") };
        var second = new Alert("t", "x", "ok");
        first.Show();
        second.Show();
        second.Press();
        Assert.Same(first, Alert.Current);
        first.Press();
        first.Press();
        Assert.Same(second, Alert.Current);
        Assert.Empty(Calls);
        Step();
        Assert.Equal("pressed dismissed", TakeCalls());
        second.Press();
        Assert.Null(Alert.Current);
    }

    [Fact]
    public void NotificationsAreKeptUntilTheyAreDue()
    {
        var content = new LocalNotification("title", "body");
        LocalNotifications.Schedule(content, Clock.UtcNow.AddSeconds(-1));
        LocalNotifications.Schedule(content, TimeSpan.FromSeconds(10));
        var late = LocalNotifications.Schedule(content, TimeSpan.FromSeconds(30));
        var cancelled = LocalNotifications.Schedule(content, TimeSpan.FromSeconds(40));
        LocalNotifications.Cancel(cancelled);
        Step(seconds: 20);
        Assert.Equal(late, Assert.Single(Finish(LocalNotifications.GetPending())).Id);
        LocalNotifications.Cancel(late);
    }

    [Fact]
    public void SentReportIsAFolderWithItsScreenshotsAndAttachments()
    {
        ProblemReports.Capture = () => new Picture(1600, 900);
        try
        {
            ProblemReports.RequestScreenshot(512, 512);
            ProblemReports.RequestScreenshot(2048, 2048);
            var report = Finish(ProblemReports.Create());
            report.Summary = "It hangs";
            report.Attachments.Add(new("log.txt", "..\\../log.txt", "text/plain", [1, 2]));
            Assert.True(Finish(ProblemReports.Send(report)));
        }
        finally
        {
            ProblemReports.Capture = () => null;
        }
        var folder = Assert.Single(Directory.GetDirectories(Path.Combine(Files.DataFolder, "Reports")));
        Assert.Equal(["log.txt", "report.json", "screenshot1.png", "screenshot2.png"],
            Directory.GetFiles(folder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.Contains("It hangs", File.ReadAllText(folder + "/report.json"));
        Assert.Equal((1600, 900), Picture.ReadSize(File.ReadAllBytes(folder + "/screenshot1.png")));
        Assert.Equal((400, 225), Picture.ReadSize(File.ReadAllBytes(folder + "/screenshot2.png")));
    }
}
