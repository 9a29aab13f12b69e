using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIClientOffline
{
    /// <summary>The menu's roots: the home screen with the other pages, then the popups, the toasts, and the editor's preview.</summary>
    public static SceneObject[] Build()
    {
        var home = new UIClientOffline();
        var preview = MonsterViewRenderController.Build(out var monsterPreview);

        // Each uses what is built above it: pages open popups, and the shop's tab shows a badge for its page.
        var popups = home.BuildPopups(monsterPreview);
        var pages = home.BuildPages();
        var mainTabs = home.BuildMainTabs();
        var currencies = CurrencyCounters.Build(home, out home._currencies);
        var gains = Gains.Build(home._currencies, home._dailyChestPanel, home._battleButton.Object, out home._gains);
        var boughtChests = new BoughtChests(home);
        home._inbox = new(home._seasonRewardPopup, home.m_chestRewardWindow, emptied: boughtChests.OpenLeftovers);

        var screen = new UIObject("Home", Place.Fill)
        {
            Components =
            [
                new Canvas(), home.PopupStack, home, boughtChests,
                new ReadyPictures([Widgets.GroundAddress, VersusFace.WaitingGround, VersusFace.FoundGround]),
            ],
            Children =
            [
                MenuBackground.Build(out home._background),
                pages,
                mainTabs,
                currencies,
                Widgets.IconButton("settings", Place.At(1804, 16, 92, 88), home._optionsPopup.Open).Named("Settings"),
                gains,
            ],
        };
        return [screen, popups, UISystem.BuildToastLayer(), preview];
    }

    /// <summary>Of two open popups, the later one is on top.</summary>
    private UIObject BuildPopups(MonsterViewRenderController monsterPreview) => UISystem.BuildPopupLayer(
    [
        // Collection
        UITeamViewer.Build(out _teamViewer),
        .. UIMonsterEditorPopup.Build(monsterPreview),

        // Shop
        UIShopInformationPopup.Build(),
        UIShopConfirmationPopup.Build(),

        // Friends and boards
        .. _friendScreen.BuildPopups(),
        UILeaderboardPopUp.Build(out _leaderboardPopUp),

        // News, settings and account
        UINewsPopup.Build(out _newsPopup),
        UISingleNewPopup.Build(out _singleNewPopup),
        .. BuildSettingsPopups(),
        UIPlayerNameScreen.Build(out PlayerNameScreen),
        UIPlayerSkinPopup.Build(out PlayerSkinPopup),

        // Chests and eggs
        UIChestActionsPopup.Build(out _chestActionsPopup),
        UIEggActionsPopup.Build(out _eggActionsPopup),

        // The rating is asked for as the menu starts, so the rewards that wait in it open later.
        UIRateUsPopup.Build(),
        UISeasonRewardPopup.Build(out _seasonRewardPopup),
        UIChestOpenWindow.Build(out m_chestRewardWindow),
        UIEggOpeningWindow.Build(out m_eggOpeningWindow),

        // Contact, and what may come up over any of the above
        UIContactPopup.Build(out _contactPopUp),
        UIExitAppPopup.Build(),

        // A friend's challenge
        UIBattleProposalPanel.Build(),
    ]);

    private UIObject[] BuildSettingsPopups()
    {
        var language = UILanguageSelectPopup.Build(out var languagePopup);
        var account = UIUserAccountPopup.Build(out var accountPopup);
        return [UIOptionsPopup.Build(languagePopup, accountPopup, out _optionsPopup), language, account];
    }

    private UIObject BuildPages() => new("[MainContent] Tabs", Place.Fill)
    {
        Components = [m_mainMenuTabs, new SlideTabs()],
        Children =
        [
            .. m_mainMenuTabs.extraTabs =
            [
                BuildHomePage(),

                Widgets.Page("TeamPage", UIMonsterDataManager.Build(m_mainMenuTabs, _teamViewer, out _monsterDataManager)),

                Widgets.Page("FriendsPage", _friendScreen.BuildPage(m_mainMenuTabs)),

                Widgets.Page("ShopPage", UIShopScreen_new.Build(m_mainMenuTabs, out _shopScreen)),
            ],
        ],
    };

    private UIObject BuildMainTabs() => new("Navigation", Place.Fill)
    {
        Children =
        [
            .. m_mainMenuTabs.extraButtons =
            [
                Widgets.MainTab("home", "UIClientOffline_home", Place.At(0, 184), out _).Named("HomeTab"),
                Widgets.MainTab("team", "UIClientOffline_team", Place.At(0, 344), out _).Named("TeamTab"),

                _friendScreen.BuildMainTab(Place.At(0, 504)).Named("FriendsTab"),

                Widgets.MainTab("shop", "UIClientOffline_shop", Place.At(0, 664), out _, badge: ShopBadges.Build(_shopScreen))
                    .Named("ShopTab"),
            ],
        ],
    };
}
