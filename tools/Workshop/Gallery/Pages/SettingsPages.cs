/*
 * Opens the popups behind the settings, the player's name and trainer, and the news, each on top
 * of the sample menu. A page's open callback finds its popup and opens it as a click would, and
 * its change callback sets the player's data that the popup depends on, such as whether the login
 * is anonymous. The news pages share ShowNews, which lets the offline answer pass before it puts
 * the page's own state in its place.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// The order of the entries follows no rule of the code; each page builds its own menu, so none
/// depends on another having run.
/// </summary>
internal static class SettingsPages
{
    /// <summary>
    /// Shared by the news pages. The long article is made from its title and body, so a change here
    /// shows there too.
    /// </summary>
    private static readonly TitleNewsItem SampleArticle = new()
    {
        NewsId = "season",
        Timestamp = new(2026, 3, 2),
        Title = "The season is open!",
        Body = "Five arenas, one pile of chests and a roster that cannot sit still.\n\nThe ranking starts over today. "
            + "Win battles to climb the arenas: the best three trainers enter the hall of fame.\n\nHave fun!",
    };

    [Entry("Settings", "Options")]
    public static SceneObject Options() => SampleMenu.Build(open: _ => SampleMenu.Find<UIOptionsPopup>().Open());

    [Entry("Settings", "Language")]
    public static SceneObject Language() => SampleMenu.Build(open: _ => SampleMenu.Find<UILanguageSelectPopup>().Open());

    /// <summary>
    /// The anonymous login makes this the account popup of a player without an address. Logout
    /// opens the same popup with the opposite state.
    /// </summary>
    [Entry("Settings", "Account")]
    public static SceneObject Account() => SampleMenu.Build(
        open: _ => SampleMenu.Find<UIUserAccountPopup>().Open(),
        change: player => player.isAnonymousLogin = true);

    [Entry("Settings", "Name")]
    public static SceneObject Name() => SampleMenu.Build(open: home => home.PlayerNameScreen.Open());

    [Entry("Settings", "Trainer")]
    public static SceneObject Trainer() => SampleMenu.Build(open: home => home.PlayerSkinPopup.Open());

    [Entry("Settings", "Register")]
    public static SceneObject Register() => SampleMenu.Build(
        open: _ => SampleMenu.Find<UIUserAccountPopup>().OpenRegisterWindow(),
        change: player => player.isAnonymousLogin = true);

    [Entry("Settings", "Short password")]
    public static SceneObject ShortPassword() => SampleMenu.Build(
        open: _ =>
        {
            SampleMenu.Find<UIUserAccountPopup>().OpenRegisterWindow();
            var form = SampleMenu.Find<UIRegisterPopup>();
            // Every password field gets the same text, so the fields agree with each other and
            // only the length of "abc" is left to complain about. The other fields get a
            // well-formed address for the same reason.
            form.Object.GetAllInChildren<InputField>().ForEach(field => field.Text = field.IsPassword ? "abc" : "pemma@example.org");
            form.SumbitOnClick();
        },
        change: player => player.isAnonymousLogin = true);

    /// <summary>
    /// Changes nothing, so the popup stays as the offline answer left it.
    /// </summary>
    [Entry("Settings", "No news")]
    public static SceneObject NoNews() => ShowNews(_ => { });

    [Entry("Settings", "News")]
    public static SceneObject News() => ShowNews(popup => popup.OnAnswer(success: true, [SampleArticle]));

    /// <summary>
    /// Sets the face directly instead of sending a failed answer. Inactive objects are searched
    /// too, since the face may be hidden at that time.
    /// </summary>
    [Entry("Settings", "News that failed")]
    public static SceneObject FailedNews() => ShowNews(popup =>
        popup.Object.GetInChildren<ListStatusFace>(includeInactive: true)!.Shown = ListStatusFace.Status.Failed);

    [Entry("Settings", "One piece of news")]
    public static SceneObject Article() => SampleMenu.Build(open: home => home.ShowSingleNewPopup(SampleArticle));

    /// <summary>
    /// Repeats the sample's three paragraphs 12 times, which gives 36 paragraphs, enough to make
    /// the text scroll.
    /// </summary>
    [Entry("Settings", "Long piece of news")]
    public static SceneObject LongArticle() => SampleMenu.Build(open: home => home.ShowSingleNewPopup(new()
    {
        Title = SampleArticle.Title,
        Body = string.Join("\n\n", Enumerable.Repeat(SampleArticle.Body, 12)),
    }));

    [Entry("Settings", "Rating")]
    public static SceneObject Rating() => SampleMenu.Build(open: _ => SampleMenu.Find<UIRateUsPopup>().Open());

    [Entry("Settings", "Logout")]
    public static SceneObject Logout() => SampleMenu.Build(
        open: _ => SampleMenu.Find<UIUserAccountPopup>().Open(),
        change: player =>
        {
            // Both are needed for a registered player: the login is not anonymous, and there is an
            // address to show.
            player.isAnonymousLogin = false;
            player.EmailAddr = "pemma@example.org";
        });

    [Entry("Settings", "Recovery")]
    public static SceneObject Recovery() => SampleMenu.Build(open: _ =>
    {
        // The account popup is opened first, so that the login popup's recovery step has it
        // underneath, as when a player gets there by clicking.
        SampleMenu.Find<UIUserAccountPopup>().Open();
        SampleMenu.Find<UILoginPopup>().RecoveryOnClick();
    });

    [Entry("Settings", "Report", Seconds = 2)]
    public static SceneObject Report() => SampleMenu.Build(open: home =>
    {
        // The overlay is no part of the menu, so it is made from its template under the root of
        // the scene. It opens without a screenshot.
        var overlay = Assets.Get<Template>("Prefabs/ReportOverlay")!.Instantiate(home.Object.Root);
        overlay.Get<UIReportingPopup>()!.Open(takeScreenshot: false);
    });

    /// <param name="change">Runs once the offline back end has answered that it has none.</param>
    private static SceneObject ShowNews(Action<UINewsPopup> change) => SampleMenu.Build(open: home =>
    {
        home.ShowNewsPopup();
        // Without the wait, the offline answer would arrive after the change and overwrite it. The
        // popup is looked up only when the wait ends.
        home.WaitFor(0.3f, () => change(SampleMenu.Find<UINewsPopup>()));
    });
}
