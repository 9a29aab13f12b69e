using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The way from the home screen into a battle.</summary>
public partial class UIClientOffline
{
    private const float MusicFadeTime = 2;

    private Button _battleButton;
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

    /// <summary>Hides what a search or a battle that has ended in an error has left on the screen.</summary>
    private static void ResetPermanentCanvas()
    {
        var canvas = UIPermanentCanvas.Instance;
        canvas.ReconnectionScreen.Active = false;
        canvas.MatchmakingScreen.Initialize();
        canvas.MatchmakingScreen.Hide();
    }

    private void OnReconnectionStarted() => UIPermanentCanvas.Instance.ReconnectionScreen.Active = true;

    private void OnMatchmakeStateChange(bool success, ClientMatchmakeResponse? response)
    {
        var hasOpponent = success && response?.EnemiesPlayerData is { Count: > 0 };
        if (hasOpponent && _menuMusicAudioSource != null)
            AudioManager.Instance.FadeOutAudioSource(_menuMusicAudioSource, MusicFadeTime);
    }
}
