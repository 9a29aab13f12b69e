/*
 * Drives the problem report form by taps and keys and checks both the scene and what is saved
 * under ProblemReports.Folder. Each test launches the client first; OpenForm must then run before
 * Fill, which taps a field of the open form. Sending goes on after the tap on Submit, so the tests
 * poll with RunUntil before they look at the outcome. The saved text, the e-mail field and the
 * back key are also followed across closing, restarting and entering a battle.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The form for a problem report.</summary>
public class ReportFormTests : ClientTest
{
    [Fact]
    public void AReportIsSavedOnlyWhenItIsComplete()
    {
        Launch();
        OpenForm();
        Fill("Summary", "A chest is stuck");
        Fill("Description", "It has been opening for a whole day.");
        Driver.Tap("ReportForm/Submit");
        // The e-mail is still empty, so this first submit must be refused. The form stays open and
        // is completed below without filling the other fields again.
        Assert.Equal(LocalizationManager.GetLocalizedValue("report_invalidMail"), Driver.Find("ReportForm/Error")!.Get<RichText>()!.Text);

        Fill("Email", "ann@example.org");
        Driver.Tap("ReportForm/Submit");
        // The submit button leaves the scene with the form, so its absence marks the end of
        // sending. Assert.Single then also proves that the refused attempt wrote no folder of its
        // own.
        RunUntil(() => Driver.Find("ReportForm/Submit") == null);
        var report = Assert.Single(Directory.GetDirectories(ProblemReports.Folder));
        Assert.Contains("ann@example.org", File.ReadAllText(Path.Combine(report, "report.json")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatIsTypedAtOnceGoesToTheFirstFieldBehindWhatItKept()
    {
        Launch();
        OpenForm();
        // No field is tapped first, so the text arrives only if the form gives the summary the
        // focus when it opens.
        Driver.Type("A chest");
        Driver.Tap("ReportForm/Close");
        Driver.Wait(0.5);

        OpenForm();
        // The caret must stand behind the kept text: "A chest" plus " is stuck" gives the whole
        // sentence, while a caret at the start or a selected text would give something else.
        Driver.Type(" is stuck");

        Assert.Equal("A chest is stuck", Driver.Find("ReportForm/Summary")!.Get<InputField>()!.Text);
    }

    [Theory]
    [InlineData("beside")]
    [InlineData("cross")]
    [InlineData("back key")]
    public void AReportKeepsItsTextUntilItIsSent(string wayOut)
    {
        Launch();
        OpenForm();
        Fill("Summary", "A chest is stuck");
        Fill("Description", "It has been opening for a whole day.");
        if (wayOut == "beside")
            Driver.Tap(new Vector2(100, 100));
        else if (wayOut == "cross")
            Driver.Tap("ReportForm/Close");
        else
            Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Assert.Null(Driver.Find("ReportForm"));

        OpenForm();
        var fields = Driver.Find("ReportForm")!.GetAllInChildren<InputField>();
        // The fields come in the order summary, description, e-mail. The last was not filled and
        // must still be empty.
        Assert.Equal(["A chest is stuck", "It has been opening for a whole day.", ""], fields.Select(field => field.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBackKeyClosesAReportThatHasOutlivedItsScene(bool isInBattle)
    {
        Launch();
        OpenForm();
        // Both branches replace the scene below the open form, one by a battle and the other by a
        // fresh menu.
        if (isInBattle)
        {
            StartSearch();
            RunUntilBattle();
        }
        else
        {
            Restart();
        }
        Assert.NotNull(Driver.Find("ReportForm"));

        // The second press follows without a wait. Together they must close the form and not bring
        // up the exit popup.
        Driver.PressKey(Key.Escape);
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);

        // The second lookup runs only if the first finds nothing, so the assertion holds only when
        // both are gone.
        Assert.Null(Driver.Find("ReportForm") ?? Driver.Find(nameof(UIExitAppPopup)));
    }

    [Fact]
    public void TheBackKeyOfTheConsoleLeavesTheReportBelowOpen()
    {
        Launch();
        OpenForm();
        // The console is opened after the form, so the first back key must stop at it. Once it is
        // closed, the same key closes the form, which shows that nothing else was holding the key
        // back.
        var console = Scenes.Add(DebugLogCanvas.Build()).Get<DebugLogCanvas>()!;
        console.IsOpen = true;
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Assert.NotNull(Driver.Find("ReportForm"));

        console.IsOpen = false;
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Assert.Null(Driver.Find("ReportForm"));
    }

    [Fact]
    public void AReportThatCannotBeSavedSaysSoForAWhileAndLeavesAFormForTheNext()
    {
        Launch();
        // The folder appears some time after launch. It has to exist and be empty before
        // Directory.Delete, which does not delete recursively, can make room for a file of the
        // same name. That file then keeps the folder from being created.
        RunUntil(() => Directory.Exists(ProblemReports.Folder));
        Directory.Delete(ProblemReports.Folder);
        File.WriteAllText(ProblemReports.Folder, "A file is in the folder's way.");
        OpenForm();
        Fill("Summary", "A chest is stuck");
        Fill("Description", "It has been opening for a whole day.");
        Fill("Email", "ann@example.org");
        Driver.Tap("ReportForm/Submit");
        RunUntil(() => Driver.Find("ReportError") != null);
        Driver.Wait(5);
        Assert.NotNull(Driver.Find("ReportError"));
        // A new menu ends all animations.
        Restart();
        // The restart has cut the notice's animation short, so the notice must go away without
        // depending on the animation's end.
        RunUntil(() => Driver.Find("ReportError") == null);

        OpenForm();
        var fields = Driver.Find("ReportForm")!.GetAllInChildren<InputField>();
        // After the failed attempt the summary and description start empty again, but the e-mail
        // is kept for the next report.
        Assert.Equal(["", "", "ann@example.org"], fields.Select(field => field.Text));
        Assert.False(Driver.Find("ReportForm/Submit")!.Get<Button>()!.Face.IsBusy);
        Driver.Tap("ReportForm/Close");
        Driver.Wait(1);
        Assert.Null(Driver.Find("ReportForm"));
    }

    [Fact]
    public void TheHotkeysReportShowsItsScreenshotAndSavesIt()
    {
        // Capture is static, so the former delegate is put back in the finally block. Otherwise
        // later tests would get this picture too.
        var capture = ProblemReports.Capture;
        ProblemReports.Capture = () => new Picture(1024, 512);
        try
        {
            Launch();
            Driver.PressKey(Key.B, Key.LeftShift, Key.LeftAlt);
            Driver.WaitFor("ReportForm/Submit");
            // The picture is 1024 wide and its thumbnail 512, so it is shown at half size.
            Assert.Equal(512, Driver.Find("ReportForm/Thumbnail")!.Get<Image>()!.Sprite!.Texture.Width);
        }
        finally
        {
            ProblemReports.Capture = capture;
        }
        var popup = Scenes.Find<UIReportingPopup>()!;
        var wasSubmitting = false;
        // The flag is read inside the event because the wait below ends only when the popup is
        // idle again.
        popup.UserReportSubmitting.Add(() => wasSubmitting = popup.IsSubmitting());

        Fill("Summary", "A chest is stuck");
        Fill("Description", "It has been opening for a whole day.");
        Fill("Email", "ann@example.org");
        Driver.Tap("ReportForm/Submit");
        RunUntil(() => popup.State == UIReportingPopup.ReportFormState.Idle);

        Assert.True(wasSubmitting);
        // Each report has a folder of its own, hence the search through subfolders. One report
        // must leave two files that match.
        Assert.Equal(2, Directory.GetFiles(ProblemReports.Folder, "screenshot*.png", SearchOption.AllDirectories).Length);
    }

    [Fact]
    public void TheFloatingButtonFollowsItsSettingAndASilentReportOpensNoForm()
    {
        Launch();
        var popup = Scenes.Find<UIReportingPopup>()!;
        popup.IsInSilentMode = true;
        Assert.Null(Driver.Find("ReportButton"));

        // Writing the preference alone does not tell the popup; OnUserConfigStored makes it apply
        // the setting.
        Preferences.SetInt("ShowReportButton", 1);
        popup.OnUserConfigStored();
        Driver.Tap("ReportButton");
        // Waiting for the finished report matters: before that, a missing form would prove
        // nothing.
        RunUntil(() => popup.CurrentUserReport != null);

        Assert.Null(Driver.Find("ReportForm"));
    }

    /// <summary>What is in it moves while it opens, so a tap could miss.</summary>
    private void OpenForm()
    {
        Driver.Tap("UIClientOffline_report");
        Driver.Wait(1);
    }

    private void Fill(string field, string text)
    {
        // The tap moves the focus, and the keys go to the focused field behind any text it already
        // holds.
        Driver.Tap("ReportForm/" + field);
        Driver.Type(text);
    }
}
