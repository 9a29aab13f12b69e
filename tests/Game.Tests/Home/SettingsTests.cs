using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class SettingsTests : ClientTest
{
    [Fact]
    public void ANameCountsOnlyOnceTheServerHasAcceptedIt()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        OpenPopup("PlayerName");
        Fill("UIPlayerNameScreen/Name", name);
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Assert.NotEqual(name, User.DisplayName);

        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ANameIsCheckedWhileTypingAndAnEditTakesTheVerdictBack()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        OpenPopup("PlayerName");
        Driver.Type(name);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);

        Driver.Type("x");
        Assert.Null(Driver.Find("UIPlayerNameScreen/Free"));
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);

        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name + "x");
    }

    [Fact]
    public void RegisteringLinksTheAccountAndNeverLogsThePassword()
    {
        Launch();
        OpenPopup("Settings");
        OpenPopup("UIOptionsPopup/Account");
        Driver.Tap("ToRegister");
        Fill("Register/Email", $"{Guid.NewGuid():N}@example.org");
        Fill("Register/Password", "pickled-kite");
        Driver.Tap("Register/Submit");
        RunUntil(() => !User.isAnonymousLogin);
        Assert.DoesNotContain(Logged, line => line.Contains("pickled-kite"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void LoggingOutGivesANewAccountAndTheRightPasswordBringsTheOldOneBack()
    {
        var email = $"{Guid.NewGuid():N}@example.org";
        Launch();
        var playerId = User.PlayerId;
        OpenAccount();
        Driver.Tap("ToRegister");
        Submit("Register", email, "pickled-kite");
        RunUntil(() => !User.isAnonymousLogin);
        Restart();

        OpenAccount();
        Driver.Tap("Logout/Submit");
        RunUntil(() => IsMenuOpen && User.PlayerId != playerId);
        OpenAccount();
        Submit("Login", email, "wrong-");
        RunUntil(() => Read("Login/Error") != "");
        Assert.Equal(LocalizationManager.GetLocalizedValue("InvalidEmailOrPassword"), Read("Login/Error"));

        Driver.Find("Login/Password")!.Get<InputField>()!.Text = "pickled-kite";
        Driver.Tap("Login/Submit");
        RunUntil(() => IsMenuOpen && User.PlayerId == playerId);
        Assert.DoesNotContain(Logged, line => line.Contains("pickled-kite"));
    }

    [Fact]
    public void RecoveryPromisesNoMail()
    {
        Launch();
        OpenAccount();
        Driver.Tap("ToRecovery");
        Fill("Recovery/Email", "ann@example.org");
        Driver.Tap("Recovery/Submit");
        RunUntil(() => Read("Recovery/Error") != "");

        Assert.Equal("We can't send a recovery mail to that address.", Read("Recovery/Error"));
    }

    [Theory]
    [InlineData("Ok", 1)]
    [InlineData("Close", 0)]
    public void ATrainerCountsOnlyOnceConfirmed(string button, int trainer)
    {
        Launch();
        Driver.Tap("Trainer");
        Driver.Tap("UIPlayerSkinPopup/Next");
        Driver.Tap("UIPlayerSkinPopup/" + button);
        RunUntil(() => Driver.Find("UIPlayerSkinPopup") == null);
        Assert.Equal(trainer, User.trainerSkinID);

        Restart();
        Assert.Equal(trainer, User.trainerSkinID);
    }

    [Fact]
    public void ReadNewsIsStoredAsSeen()
    {
        Launch();
        RunUntil(() => Driver.Find("UnseenNews") != null);
        OpenPopup("UIClientOffline_news");
        Driver.Tap(Driver.GetMiddle(Driver.FindAll("Article")[0]));
        RunUntil(() => Logged.Any(line => line.Contains("SeenNews uploaded")));
        Restart();
        RunUntilMenu();
        Assert.Single(User.SeenNews);
    }

    [Fact]
    public void AReportIsSavedOnlyWhenItIsComplete()
    {
        Launch();
        OpenPopup("UIClientOffline_report");
        Fill("ReportForm/Summary", "A chest is stuck");
        Fill("ReportForm/Description", "It has been opening for a whole day.");
        Driver.Tap("ReportForm/Submit");
        Assert.Equal(LocalizationManager.GetLocalizedValue("report_invalidMail"), Driver.Find("ReportForm/Error")!.Get<RichText>()!.Text);

        Fill("ReportForm/Email", "ann@example.org");
        Driver.Tap("ReportForm/Submit");
        RunUntil(() => Driver.Find("ReportForm/Submit") == null);
        var report = Assert.Single(Directory.GetDirectories(ProblemReports.Folder));
        Assert.Contains("ann@example.org", File.ReadAllText(Path.Combine(report, "report.json")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnotherLanguageRestartsTheMenuInIt()
    {
        Launch();
        var home = Scenes.Find<UIClientOffline>();
        OpenPopup("Settings");
        OpenPopup("UIOptionsPopup/Language");
        OpenPopup("UILanguageSelectPopup/ES");
        Driver.Tap("RightButton");
        RunUntil(() => IsMenuOpen && Scenes.Find<UIClientOffline>() != home);
        OpenPopup("Settings");
        Assert.Equal("Ajustes", Driver.Find("UIOptionsPopup/Title")!.Get<RichText>()!.Text);
    }

    /// <summary>What is in a popup moves while it opens, so a tap could miss.</summary>
    private void OpenPopup(string button)
    {
        Driver.Tap(button);
        Driver.Wait(1);
    }

    private static string Read(string label) => Driver.Find(label)!.Get<RichText>()!.Text;

    private void OpenAccount()
    {
        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Account");
    }

    private void Submit(string page, string email, string password)
    {
        Fill(page + "/Email", email);
        Fill(page + "/Password", password);
        Driver.Tap(page + "/Submit");
    }

    private void Fill(string field, string text)
    {
        Driver.Tap(field);
        Driver.Type(text);
    }
}
