using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The way from the home screen into a battle.</summary>
public partial class UIClientOffline
{
    private const string IgnoreBotsPreference = "ignoreBots";
    private const float MusicFadeTime = 2;

    private Button _battleButton;
    private UIObject _botsTogglePanel;

    /// <summary>On while bots may be matched.</summary>
    private Switch _botsToggleController;
    private AudioSource? _menuMusicAudioSource;

    /// <summary>What the battle button does; <see cref="GoToBattle"/> unless something else is set.</summary>
    public Action? GoToBattleFunction { get; set; }

    public static void GoToBattle()
    {
        if (NetClient.IsConnected)
            return;
        FriendsManager.Instance.NotifyInBattle("").SendAndForget();
        var token = GameManager.Instance.ClientSessionToken;
        MatchMakerManager.Instance.StartMatchmaking(token, GameMode.OneVSOne, partyPass: "", partyMembersCount: 0, User.ignoreBots);
    }

    public void ToBattleOnClick()
    {
        GoToBattleFunction ??= GoToBattle;
        GoToBattleFunction();
    }

    /// <summary>A search or a battle that has ended in an error leaves its screen standing.</summary>
    private static void ResetPermanentCanvas()
    {
        var canvas = UIPermanentCanvas.Instance;
        canvas.ReconnectionScreen.Active = false;
        canvas.MatchmakingScreen.Initialize();
        canvas.MatchmakingScreen.Hide();
    }

    private static void OnBotsToggleValueChanged(bool useBots)
    {
        User.ignoreBots = !useBots;
        Preferences.SetText(IgnoreBotsPreference, $"{User.ignoreBots}");
    }

    private void OnReconnectionStarted() => UIPermanentCanvas.Instance.ReconnectionScreen.Active = true;

    private void LoadBotsChoice()
    {
        User.ignoreBots = bool.TryParse(Preferences.GetText(IgnoreBotsPreference), out var ignoreBots) && ignoreBots;
        _botsToggleController.IsOn = !User.ignoreBots;
        _botsToggleController.ValueChanged.Add(OnBotsToggleValueChanged);
    }

    private void UpdateBotsPanel()
    {
        var mayChoose = User.ableToIgnoreBots && GameConfig.DISABLE_BOTS_ALLOWED;
        if (!mayChoose)
            OnBotsToggleValueChanged(useBots: true);
        _botsTogglePanel.Active = mayChoose;
    }

    private void OnMatchmakeStateChange(bool success, ClientMatchmakeResponse? response)
    {
        var hasOpponent = success && response?.EnemiesPlayerData is { Count: > 0 };
        if (hasOpponent && _menuMusicAudioSource != null)
            AudioManager.Instance.FadeOutAudioSource(_menuMusicAudioSource, MusicFadeTime);
    }
}
