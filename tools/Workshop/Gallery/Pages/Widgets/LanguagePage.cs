/*
 * Puts the same set of widgets on one page twice, with English captions on the left and Spanish
 * ones on the right, so that texts too long for their widget stand out. BuildColumn reads the
 * captions of one language from its localization files and places the widgets relative to its x.
 * The buttons have empty click handlers, as only their looks matter here.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>The same widgets in both languages. Spanish needs a quarter more room.</summary>
internal static class LanguagePage
{
    /// <summary>
    /// A column's panel is 900 wide, so the first ends at 940 and the second begins 40 further on,
    /// at 980.
    /// </summary>
    [Entry("Texts", "Both languages")]
    public static SceneObject Build() => Samples.Page([.. BuildColumn("en", 40), .. BuildColumn("es", 980)]);

    private static UIObject[] BuildColumn(string language, float x)
    {
        // Merges five files into one lookup. ToDictionary throws if a key occurs twice, even in
        // different files, and the indexer below throws if a key is missing. A bad translation
        // file therefore fails the whole page instead of showing a blank caption.
        var texts = new[] { "common", "flow", "social", "home", "battle" }
            .SelectMany(file => LocalizationManager.LoadFromTextAsset(Assets.Get<string>($"Localization/{language}/{file}")!).items)
            .ToDictionary(line => line.key!, line => Plain(line.value!));
        return
        [
            Widgets.PageTitle(texts["UIFriendScreen_title"], Place.At(x, 20, 600, 88)),
            Widgets.Panel(Place.At(x, 210, 900, 820)),
            Widgets.Tab(texts["UIFriendScreen_friends"], Place.At(x + 28, 130, 250, 85), out _),
            Widgets.Tab(texts["UIFriendScreen_requests"], Place.At(x + 290, 130, 250, 85), out _),
            Widgets.Tab(texts["UILeaderboardPopUp_hallOfFame"], Place.At(x + 552, 130, 250, 85), out _),
            Widgets.Choice(texts["UILeaderboardPopUp_everyone"], Place.At(x + 28, 240, 264, 72), out _),
            Widgets.Choice(texts["UILeaderboardPopUp_aroundMe"], Place.At(x + 310, 240, 264, 72), out _),
            Widgets.Choice(texts["UILeaderboardPopUp_friends"], Place.At(x + 592, 240, 264, 72), out _),
            Widgets.Button(texts["UIFriendScreen_add"], Place.At(x + 28, 350, 216, 80), () => { }, ButtonStyle.Yes, "addfriend"),
            Widgets.Button(texts["UIFriendPanel_accept"], Place.At(x + 270, 350, 200, 80), () => { }, ButtonStyle.Yes, size: 32),
            Widgets.Button(texts["UIFriendPanel_battle"], Place.At(x + 496, 350, 200, 80), () => { }, size: 34),
            Widgets.Button(texts["UIExitAppPopup_leave"], Place.At(x + 28, 470, 180, 86), () => { }, ButtonStyle.Danger),
            Widgets.Heading(texts["ExitAppTitle"], Place.At(x + 236, 470, 560, 86)),
            Widgets.Button(texts["UIClientOffline_battle"], Place.At(x + 28, 600, 580, 204), () => { }, ButtonStyle.Big, "battle", 96),
            Widgets.Button(texts["UIMatchmakingScreen_cancel"], Place.At(x + 28, 850, 380, 116), () => { }, ButtonStyle.Calm, size: 48),
        ];
    }
}
