using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIClientOffline
{
    /// <summary>The menu's roots: the home screen with the other pages, then the popups, the toasts, and the editor's preview.</summary>
    public static SceneObject[] Build()
    {
        var home = new UIClientOffline();
        var preview = MonsterViewRenderController.Build(out var monsterPreview);
        var popups = home.BuildPopups(monsterPreview);
        var screen = new UIObject("Home", Place.Fill)
        {
            Components = [new Canvas(), home.PopupStack, home],
            Children =
            [
                MenuBackground.Build(out home._background),
                home.BuildPages(),
                home.BuildMainTabs(),
                home.BuildCurrencies(),
                Widgets.IconButton("settings", Place.At(1804, 16, 92, 88), home._optionsPopup.Open).Named("Settings"),
                home.BuildRewardSummary(),
            ],
        };
        return [screen, popups, UISystem.BuildToastLayer(), preview];
    }

    /// <summary>Of two that are open, the later one lies on top.</summary>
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

                Widgets.MainTab("shop", "UIClientOffline_shop", Place.At(0, 664), out _, badge: BuildShopBadges()).Named("ShopTab"),
            ],
        ],
    };

    /// <summary>Where both show, the offer's covers the other.</summary>
    private UIObject BuildShopBadges() => new("Badges", Place.Fill)
    {
        Children =
        [
            _standardNotification = Widgets.Badge(Caption.Plain("!"), out _).Named("NewsBadge").Inactive(),
            _offerNotification = Widgets.Badge(Caption.Plain("%"), Place.At(102, -18, 58, 58), out _, Theme.Press).Named("OfferBadge").Inactive(),
        ],
    };

    /// <summary>A plate as large as its lines, so that they can be read over whatever they rise from.</summary>
    private UIObject BuildRewardSummary() => _rewardSummary = new UIObject("RewardSummary", Place.Centre(0, 0))
    {
        Components = [new Canvas { Order = CanvasOrder.Toasts, TakesHits = false }, new GroupFader()],
        Children =
        [
            Widgets.Shape(Boxes.Dark, Place.Bottom(0, -30) with { Pivot = new(0.5f, 0) }, Widgets.Value(Place.Fill, out _rewardSummaryText, 60)).With(
                new VerticalLayout { Padding = 26, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Preferred },
                new ContentFitter { Width = Fit.Preferred, Height = Fit.Preferred }),
        ],
    }.Inactive();

    private UIObject BuildCurrencies() => new("CurrenciesPanel", Place.Fill)
    {
        Children =
        [
            CounterFace.Build("gold", Place.At(1100, 26, 270, 64), out _gold, GoToGoldShopScreen).Named("Gold"),
            CounterFace.Build("gems", Place.At(1386, 26, 200, 64), out _gems, GoToGemsShopScreen).Named("Gems"),
            CounterFace.Build("stones", Place.At(1602, 26, 180, 64), out _rainbowStones, GoToColorStonesShopScreen).Named("RainbowStones"),
        ],
    };
}
