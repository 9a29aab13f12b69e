/*
 * Takes the battle's interface from phase to phase. OnWake subscribes to the spawn and ready
 * events. Once all monsters are ready, InitializePlayerHUD hands the battle's data to the panels,
 * subscribes to the battle's state changes and applies the current state at once. From then on
 * OnBattleStateChanged decides what is visible: the waiting text, the countdown, the controls or
 * the result screen. The panel fields are filled by Build, so the component works only on an
 * object made there.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The root of the battle's interface. It builds the HUD once the monsters are known, and then follows the battle's phase.
/// </summary>
public sealed partial class UIIngameManager : UIComponent
{
    private const float SearchFadeTime = 0.5f;

    private readonly List<UIPlayerHUD> _activeHuds = [];
    private readonly UploadPicturesAhead _pictures = new();

    private Canvas _canvas;
    private Canvas _inBattleCanvas;
    private UIObject _toasts;
    private UIEndBattleScreen _endBattleScreen;
    private UICountdown _countdownText;
    private UIWaitingForPlayersCountdown _waitingForPlayersText;
    private UIBattleTimer _battleTimerPanel;
    private UIMonsterPanel _localMonsterPanel;
    private UIMonsterPanel _enemyMonsterPanel;
    private UIPlayerHUD _playerHud;

    /// <summary>For a second player on this device.</summary>
    private UIPlayerHUD _enemyHud;
    /// <summary>
    /// Looked up once in OnStart; null when the scene has no such object.
    /// </summary>
    private SceneObject? _tutorialMatchmakingScreen;
    private Battle? _battle;
    private BattleView? _battleView;

    public void InitializePlayerHUD(int numberOfLocalPlayers)
    {
        // OnBattleSpawned normally sets this; the lookup covers a battle that spawned before this
        // object was listening.
        _battle ??= Scenes.Find<Battle>();
        if (_battle == null)
            return;
        // Set-up can run more than once, and a HUD left in the list would be added a second time.
        _activeHuds.Clear();
        // One local player gets the first HUD alone, two get both, and none leaves both inactive.
        SetUpHud(_playerHud, 0, isUsed: numberOfLocalPlayers > 0);
        SetUpHud(_enemyHud, 1, isUsed: numberOfLocalPlayers == 2);
        var monster = BattleUtils.GetLocalMonster();
        _localMonsterPanel.Initialize(monster);
        // The enemy panel shows only the first enemy, and gets null when there is no local monster
        // or no enemy.
        _enemyMonsterPanel.Initialize(monster == null ? null : _battle.GetEnemies(monster)?.FirstOrDefault());
        foreach (var panel in Scenes.FindAll<UIBattlePlayerInfoPanel>())
            panel.Initialize();
        foreach (var counter in Scenes.FindAll<UIMonsterCounterPanel>())
            counter.Initialize();
        _pictures.AddPicturesOf(_battle);
        // Removing first keeps the subscription single when set-up runs again; otherwise each
        // phase would be handled twice.
        _battle.StateChangedEvent -= OnBattleStateChanged;
        _battle.StateChangedEvent += OnBattleStateChanged;
        LoadingScreenManager.Instance.Hide();
        FadeOutTutorialSearch();

        // A player who rejoins a battle has missed the event of its current phase.
        OnBattleStateChanged(_battle.CurrentState);
    }

    public void OnBattleStateChanged(Battle.States? state)
    {
        // A comparison with null is false, and null matches no case below, so an unknown state
        // changes nothing.
        if (state >= Battle.States.WAITING_PLAYERS)
            _canvas.Enabled = true;
        switch (state)
        {
            case Battle.States.WAITING_PLAYERS:
                _localMonsterPanel.Hide();
                _enemyMonsterPanel.Hide();
                // Subtracts the time already spent in this phase, so a player who joins late sees
                // the true remainder: with a timeout of 30 and 12 gone, 18.
                _waitingForPlayersText.Initialize(Battle.WaitingPlayersTimeout - _battle!.TimeInCurrentState);
                ShowInMiddle(_waitingForPlayersText);
                break;
            case Battle.States.COUNTDOWN:
                ShowInMiddle(_countdownText);
                break;
            case Battle.States.INBATTLE:
                ShowInMiddle(null);
                OnBattleStarted();
                break;
            case Battle.States.POSTBATTLE:
                DisableHUD();
                break;
            case Battle.States.AFTERMATCH:
                // The result screen is the last step, so later state changes are no longer
                // followed.
                _battle!.StateChangedEvent -= OnBattleStateChanged;
                DisableHUD();
                ShowBattleResultScreen();
                break;
        }
    }

    public void OnBattleStarted()
    {
        _canvas.Enabled = true;
        // On a slow machine it may not have faded out yet.
        Scenes.Find<UIPermanentCanvas>()?.MatchmakingScreen?.Hide();
        _localMonsterPanel.Show();
        _enemyMonsterPanel.Show();
        // Only HUDs that SetUpHud has initialized are in this list; an unused second HUD stays out
        // of sight.
        foreach (var hud in _activeHuds)
            hud.Show();
        foreach (var panel in Scenes.FindAll<UIPlayerPanel>())
            panel.Show();
        _battleTimerPanel.Initialize(_battle!.BattleDuration);
        _battleTimerPanel.Object.Active = true;
    }

    public void DisableHUD()
    {
        // A battle can also end before it has begun.
        ShowInMiddle(null);

        // The battle's clock is back at 0, and would show the full time again.
        _battleTimerPanel.Enabled = false;
        _battleTimerPanel.Object.FadeAway();
        // Messages that have nothing to do with the battle may still come. They get a layer of their own.
        _toasts.Destroy();
        foreach (var hud in Scenes.FindAll<UIPlayerHUD>())
            hud.Leave();
    }

    public void ShowBattleResultScreen() => _endBattleScreen.Initialize(_battle!);

    /// <summary>Leaves the battle for the menu.</summary>
    public void Stop()
    {
        LoadingScreenManager.Instance.Show();
        _endBattleScreen.Object.Active = false;
        GameManager.Instance.StopNetworking();
    }

    protected override void OnWake()
    {
        Log.Info("UIIngameManager - Awake");
        Camera.Main?.Object.Get<CameraRig>()?.Enabled = true;
        _inBattleCanvas.WorldCamera = Camera.Main;
        _battleView = Scenes.Find<BattleView>();
        _battleView?.OnMonsterViewsSpawned += OnMonsterViewsSpawned;
        Listen(BattleEvents.ClientOnBattleSpawned, OnBattleSpawned);
        Listen(BattleEvents.ClientOnAllMonstersReady, OnAllMonstersReady);
    }

    protected override void OnStart()
    {
        _tutorialMatchmakingScreen = Scenes.FindByName("tutorialMatchmakingScreen");
        Scenes.Find<UIPermanentCanvas>()?.Object.Get<Canvas>()?.WorldCamera = Camera.Main;
        // The ready event may have been raised before OnWake subscribed. IsInitialized keeps this
        // from repeating a set-up that the event has already done.
        if (Scenes.Find<Battle>() is { AllMonstersReady: true } && !_playerHud.IsInitialized)
            OnAllMonstersReady();
    }

    protected override void OnDestroy()
    {
        // The battle and its view hold references to these handlers and could otherwise still call
        // them after this object is gone.
        _battle?.StateChangedEvent -= OnBattleStateChanged;
        _battleView?.OnMonsterViewsSpawned -= OnMonsterViewsSpawned;
    }

    private static void OnMonsterViewsSpawned()
    {
        Log.Info("<color=blue>[UIInGameManager -> M_BattleView_OnMonsterViewsSpawned]</color>");
        if (Scenes.Find<UIPermanentCanvas>() is not { } canvas)
            return;
        canvas.MatchmakingScreen?.FadeOut();
        canvas.ReconnectionScreen?.Active = false;
    }

    private void OnBattleSpawned() => _battle = Scenes.Find<Battle>();

    private void OnAllMonstersReady() => InitializePlayerHUD(GameManager.Instance.LocalPlayerCount());

    private void FadeOutTutorialSearch()
    {
        // The screen is switched off only after the fade has ended, since doing it at once would
        // cut the fade short.
        if (_tutorialMatchmakingScreen is { Active: true } screen)
            screen.FadeTo(0, SearchFadeTime, Ease.InOutSine).Then(() => screen.Active = false);
    }

    /// <summary>
    /// Activates or deactivates the HUD's object first, then binds a used one to its local player
    /// and lists it for OnBattleStarted to show.
    /// </summary>
    private void SetUpHud(UIPlayerHUD hud, int localPlayerNumber, bool isUsed)
    {
        hud.Object.Active = isUsed;
        if (!isUsed)
            return;
        hud.Initialize(localPlayerNumber);
        _activeHuds.Add(hud);
    }

    /// <summary>
    /// Shows at most one of the two texts, because each is active only if it is the argument. Null
    /// matches neither and clears the middle of the screen.
    /// </summary>
    private void ShowInMiddle(Component? text)
    {
        _waitingForPlayersText.Object.Active = text == _waitingForPlayersText;
        _countdownText.Object.Active = text == _countdownText;
    }
}
