/*
 * Connects the menu's events to the home screen and draws that screen from the player's data.
 * OnWake subscribes to everything. When all data have arrived, Initialize sets up the tabs, and
 * OnAllPlayerDataRetrieved fills the screen and lets EndLoading hide the loading screen once the
 * team stands. Later changes arrive through OnUserDataChanged and take the same path,
 * ShowPlayerData, without touching the loading screen.
 */
using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The home screen, and the hub of the menu: it shows the player's data, hands it to the other screens whenever it has changed, and
/// starts the search for a battle. Other screens find it in the scene.
/// </summary>
public sealed partial class UIClientOffline : UIComponent, IPointerClickHandler, IPointerUpHandler
{
    public const int HomeTab = 0;
    public const int TeamTab = 1;
    public const int FriendsTab = 2;
    public const int ShopTab = 3;

    public readonly UITabbedMenu m_mainMenuTabs = new() { initOnAwake = true };

    public RichText m_playerNameText;
    public Image m_trainerImage;

    /// <summary>Opens every chest of the menu.</summary>
    public UIChestOpenWindow m_chestRewardWindow;

    public UIEggOpeningWindow m_eggOpeningWindow;

    /// <summary>
    /// The length is fixed here; UpdateChestPanels hands each slot its chest, or null, at every
    /// refresh.
    /// </summary>
    private readonly UIChestSlot[] _battleChestSlots = new UIChestSlot[ChestData.MaxBattleChests];

    private RichText _playerFameText;
    private RichText _arenaLevelText;
    private CurrencyCounters _currencies;
    private Gains _gains;
    private Inbox _inbox;
    private BotsSwitch _bots;
    private UIObject _seasonTimer;
    private MenuBackground _background;
    private HomeTeam _team;
    private UIAdChestSlot _adChestSlot;
    private UIDailyChestPanel _dailyChestPanel;
    private UIChestActionsPopup _chestActionsPopup;
    private UIEggSlot _eggSlot;
    private UIEggActionsPopup _eggActionsPopup;
    private UIMonsterDataManager _monsterDataManager;
    private UITeamViewer _teamViewer;
    private readonly UIFriendScreen _friendScreen = new();
    private UIContactPopup _contactPopUp;
    private UIWindowBase _leaderboardPopUp;
    private UIOptionsPopup _optionsPopup;
    private UINewsPopup _newsPopup;
    private UISingleNewPopup _singleNewPopup;
    private UISeasonRewardPopup _seasonRewardPopup;
    private UIShopScreen_new _shopScreen;

    public GameEvent<PointerEvent> UIElementTouchedEvent { get; } = new();

    public GameEvent OnMonsterEditedEvent { get; } = new();

    internal PopupStack PopupStack { get; } = new();

    /// <summary>
    /// Looked up anew at each use, so handlers see the current object even after GameManager has
    /// been given another one.
    /// </summary>
    private static UserData User => GameManager.Instance.UserData;

    protected override void OnWake()
    {
        Tweens.CancelAll();
        ResetPermanentCanvas();
        Listen(MainMenuManager.OnPlayerDataParsedEvent, LoadTeam);
        Listen(MainMenuManager.OnAllPlayerDataRetrievedEvent, Initialize);
        Listen(MainMenuManager.OnAllPlayerDataRetrievedEvent, OnAllPlayerDataRetrieved);
        Listen(MainMenuManager.OnReconnectionStarted, OnReconnectionStarted);
        Listen(MainMenuManager.Instance.OnUserdDataChangedEvent, OnUserDataChanged);
        Listen(MatchMakerManager.Instance.OnMatchmakeStateChangeEvent, OnMatchmakeStateChange);
        // This is a plain event, not one passed to Listen, so OnDestroy must take the handler off
        // again. Otherwise the event would keep a destroyed screen alive and go on calling it.
        LocalizationManager.OnLanguageChanged += OnLanguageChanged;
        // A pushed popup, a chest opening and an egg opening all cover the menu, and each of them
        // calls the same LieBelow.
        Listen(PopupStack.OnPushed, _gains.LieBelow);
        Listen(m_chestRewardWindow.OnRewardsWindowStarted, _gains.LieBelow);
        Listen(m_eggOpeningWindow.OnStarted, _gains.LieBelow);
        Listen(m_chestRewardWindow.OnRewardsWindowFinished, ProcessPendingPlayerDataEvents);
        Listen(m_mainMenuTabs.OnTabChanged, OnMainTabChanged);
        Listen(_monsterDataManager.OnStoredEvent, LoadTeam);
        _bots.LoadChoice();
    }

    protected override void OnStart()
    {
        _menuMusicAudioSource = AudioManager.Instance.PlayLoop("MenuMusic", Object);
        GameEvents.TryShowingRateUsPopup.Raise();
    }

    protected override void OnStep() => UITooltipSystem.Update();

    protected override void OnDestroy() => LocalizationManager.OnLanguageChanged -= OnLanguageChanged;

    private void Initialize()
    {
        foreach (var tabs in Scenes.FindAll<UITabbedMenu>())
            tabs.Initialize();
        // The process start is given in local time and must be converted before the subtraction.
        // At UTC+2, five seconds after the launch, the unconverted difference would be about -7195
        // seconds instead of 5.
        var timeSinceLaunch = Clock.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime();
        Log.Info("[TMR][MainMenuManager - Initialize] " + timeSinceLaunch.TotalSeconds);
    }

    private void OnAllPlayerDataRetrieved()
    {
        _monsterDataManager.OnAllPlayerDataRetrieved();
        // Not awaited, so the news, the inbox and the pending events are started while the team
        // may still be loading.
        EndLoading(ShowPlayerData()).Forget();
        _newsPopup.RetrieveNews();
        _bots.Refresh();
        _inbox.ProcessNextMessage();
        ProcessPendingPlayerDataEvents();
    }

    private void OnUserDataChanged()
    {
        _monsterDataManager.OnUserDataChanged();
        ShowPlayerData().Forget();
    }

    /// <summary>Ends once the team stands there.</summary>
    private Task ShowPlayerData()
    {
        OnPlayerStatsRetrieved();
        _currencies.Refresh();
        UpdateChestPanels();
        _eggSlot.Initialize();
        _background.Arena = MainMenuManager.Instance.BackgroundImage;
        // Only the team takes time: everything above has been refreshed when this method returns,
        // and the returned task stands for the team alone.
        return _team.Show(User);
    }

    /// <summary>
    /// Refreshes the team without the rest of the screen, for parsed player data and for a monster
    /// that has been stored.
    /// </summary>
    private void LoadTeam() => _team.Show(User).Forget();

    /// <summary>The loading screen stays until the team stands there.</summary>
    private async Task EndLoading(Task team)
    {
        // The finally block hides the loading screen even when showing the team fails, so that an
        // error does not leave the player behind it. The exception still travels on to the caller.
        try
        {
            await team;
        }
        finally
        {
            // The screen may have been destroyed during the wait; the loading screen is then left
            // as it is.
            if (!IsDestroyed)
                LoadingScreenManager.Instance.Hide();
        }
    }

    private void OnMainTabChanged(int previous, int current) => _background.ShowArena(current == HomeTab);

    private void OnPlayerStatsRetrieved()
    {
        // Literal keeps markup characters in a player's name from being read as formatting.
        m_playerNameText.Text = RichText.Literal(User.DisplayName);
        _playerFameText.Text = $"{User.Fame}";
        ArenaName.Show(_arenaLevelText, User.ArenaLevel);
        // The id comes from the popup and not from trainerSkinID, because that field holds a mere
        // preview while the player is browsing trainers.
        m_trainerImage.Sprite = GameDataManager.Instance.GetSpriteForTrainer(PlayerSkinPopup.ChosenId);
        _seasonTimer.Active = User.IsTutorialFinished && GameManager.Instance.CurrentSeasonData != null;
    }

    /// <summary>
    /// The arena name is written from the player's level by code, so it has to be shown again in
    /// the new language.
    /// </summary>
    private void OnLanguageChanged(string language)
    {
        if (_arenaLevelText.Text != "")
            ArenaName.Show(_arenaLevelText, User.ArenaLevel);
    }

    private void UpdateChestPanels()
    {
        var battleChests = User.Chests.FindAll(chest => chest.Type == ChestData.ChestType.Battle);
        // Slots are filled by position in the filtered list. With two battle chests, slots 0 and 1
        // get them and each later slot gets null, which also removes a chest that has gone since
        // the last refresh.
        for (var i = 0; i < _battleChestSlots.Length; i++)
            _battleChestSlots[i].Initialize(battleChests.ElementAtOrDefault(i), m_chestRewardWindow);
        _dailyChestPanel.Initialize(User, m_chestRewardWindow, koCountOverride: -1);
        _adChestSlot.Initialize(User);
    }
}
