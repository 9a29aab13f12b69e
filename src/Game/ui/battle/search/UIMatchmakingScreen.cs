/*
 * Shows the search for an opponent, driven by events of the MatchMakerManager that Initialize
 * subscribes to. A start event goes through Begin, which fills the player's side, resets the
 * opponent's side and fades the screen in. Each later response goes to OnMatchmakeStateChange,
 * which moves _currentStatus from NOT_INITIALIZED to WAITING_FOR_MATCH or MATCHED, or reports an
 * error. The trainer rotation and the delayed hiding run as routines of this component, so
 * StopAllRoutines ends both when a search is reset or a match is found.
 */
using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Covers the screen while an opponent is searched, and then shows who it is. It follows the <see cref="MatchMakerManager"/>, whoever
/// started the search, and stays through the change of scene until the battle fades it out.
/// </summary>
public sealed partial class UIMatchmakingScreen : UIComponent
{
    private const float RotationRateInSecs = 0.3f;
    private const float FadeOutTime = 3;
    private const int NoTrainer = -1;

    /// <summary>While set, the screen ignores the start of a search and its changes.</summary>
    public bool customDisabled;

    public UITutorialProgressPanel mUITutorialProgressPanel;

    private RichText _matchmakingText;
    private UIObject _warning;
    private RichText _warningText;
    private UIObject _loadingEffect;
    private UIObject _foundLayer;
    private Button _cancelMatchmakeButton;
    private ContestantFace _player;
    private ContestantFace _enemy;
    private Sprite? _tutorialOpponentSprite;
    /// <summary>
    /// Indexed by trainer number, and empty until Initialize has run.
    /// </summary>
    private Sprite?[] _trainerSprites = [];
    /// <summary>
    /// The stage this screen has reached, not the status of the last response. It keeps a repeated
    /// response from starting the same stage twice.
    /// </summary>
    private PlayerMatchmakingStatus _currentStatus;
    private bool _isFriendly;
    private bool _initialized;
    private bool _fadingOut;

    private static UserData User => GameManager.Instance.UserData;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>Only the first call counts.</summary>
    public void Initialize()
    {
        if (_initialized)
            return;
        var manager = MatchMakerManager.Instance;
        Listen(manager.OnCompetitiveMatchmakeStarted, OnCompetitiveMatchmakeStarted);
        Listen(manager.OnFriendlyMatchmakeStarted, OnFriendlyMatchmakeStarted);
        Listen(manager.OnMatchmakeStateChangeEvent, OnMatchmakeStateChange);
        Listen(manager.OnTicketCreationSuccess, OnTicketCreated);
        _trainerSprites = [.. Enumerable.Range(0, Data.GetTrainersCount()).Select(Data.GetSpriteForTrainer)];
        _initialized = true;
        Hide();
    }

    public void OnCompetitiveMatchmakeStarted()
    {
        if (customDisabled)
            return;
        Begin(isFriendly: false, "connecting_mm_state");
        // These lines must follow Begin, which clears the silhouette, gives the player a card and
        // hides the tutorial panel. A player whose trainerSkinID is -1 stays a silhouette even
        // after the tutorial.
        _player.IsSilhouette = User.trainerSkinID == NoTrainer || !User.IsTutorialFinished;
        _player.HasCard = User.IsTutorialFinished;
        mUITutorialProgressPanel.Object.Active = !User.IsTutorialFinished;
    }

    public void OnFriendlyMatchmakeStarted()
    {
        if (!customDisabled)
            Begin(isFriendly: true, "connecting_friend_mm_state");
    }

    /// <summary>
    /// Begin hides the button, so a search can be cancelled from here only once its ticket exists.
    /// </summary>
    public void OnTicketCreated() => _cancelMatchmakeButton.Object.Active = true;

    public void OnMatchmakeStateChange(bool success, ClientMatchmakeResponse? response)
    {
        if (customDisabled)
            return;
        // A failed call or a missing response ends the display with the general connection
        // message, whatever stage was reached.
        if (!success || response == null)
        {
            Fail(Describe(error: null));
            return;
        }
        var hasError = response.Status
            is PlayerMatchmakingStatus.ERROR or PlayerMatchmakingStatus.JOIN_ERROR or PlayerMatchmakingStatus.INAVLID_TICKET;
        // The method goes on after an error. If the search still runs, OnError has reset
        // _currentStatus to NOT_INITIALIZED, so this same response can bring the screen back to
        // waiting, even after a match had been found.
        if (hasError)
            OnError(Describe(response.ErrorMessage));
        if (_currentStatus == PlayerMatchmakingStatus.MATCHED)
            return;
        // An opponent without a server address fits neither branch below: the screen stays as it
        // is until a later response brings the address. Without an opponent, the first response
        // switches to waiting and the following ones change nothing.
        var hasOpponent = response.EnemiesPlayerData is { Count: > 0 };
        if (hasOpponent && !string.IsNullOrEmpty(response.ServerAddress))
            OnMatchFound(response.EnemiesPlayerData![0]);
        else if (!hasOpponent && _currentStatus != PlayerMatchmakingStatus.WAITING_FOR_MATCH)
            OnWaitingForMatch(response.AwaitedFriend);
    }

    public void CancelMatchMake()
    {
        // The button stays busy until the answer arrives. If the cancellation is refused or fails,
        // the screen stays visible and the button can be used again.
        _cancelMatchmakeButton.Face.IsBusy = true;
        MatchMakerManager.Instance.CancelMatchMake((success, response) =>
        {
            _cancelMatchmakeButton.Face.IsBusy = false;
            if (!success || response is not { Cancelled: true })
                return;
            AudioManager.Instance.PlayOneShot("MatchMakingCancelled");
            Hide();
        });
    }

    public void FadeIn()
    {
        Object.Get<Canvas>()!.TakesHits = true;
        Object.CustomPlayAnimation(FadeInClip, ClipEnd.Hold);
        AudioManager.Instance.PlayOneShot("MatchMakingStarted");
    }

    /// <summary>Fades out before the battle. Does nothing to a hidden screen, as when a battle is rejoined.</summary>
    public void FadeOut()
    {
        if (_fadingOut || !Object.Active)
            return;
        // Set until Hide or a new search clears it, so that a second call neither restarts the
        // clip nor schedules another Hide.
        _fadingOut = true;
        Object.Get<Canvas>()!.TakesHits = false;
        Object.CustomPlayAnimation(FadeOutClip, ClipEnd.Hold);
        // Hiding is delayed by the 3 seconds of FadeOutTime. A search that starts in the meantime
        // stops this routine, or it would hide the new search.
        StartRoutine(ExtensionMethods.InvokeMethod(FadeOutTime, Hide));
    }

    public void Hide()
    {
        _fadingOut = false;
        Object.Active = false;
    }

    private void Begin(bool isFriendly, string statusKey)
    {
        _isFriendly = isFriendly;
        Object.Active = true;
        _cancelMatchmakeButton.Object.Active = false;
        // The tutorial's opponents are bots whatever the switch says.
        _warning.Active = isFriendly || (User.ignoreBots && User.IsTutorialFinished);
        _warningText.Text = LocalizationManager.GetLocalizedValue(isFriendly ? "friend_mm_warning" : "no_bots_mm_warning");

        ShowCard(_player, User.DisplayName, User.Fame, User.ArenaLevel);
        // Must be set before ShowNobodyFound, which copies this sprite to the opponent's side.
        _player.Trainer = Data.GetSpriteForTrainer(User.trainerSkinID);
        _player.IsSilhouette = false;
        mUITutorialProgressPanel.Object.Active = false;
        ShowNobodyFound(statusKey);
        FadeIn();
    }

    private void ShowNobodyFound(string statusKey)
    {
        // Ends a trainer rotation or a pending Hide left over from the previous search.
        StopAllRoutines();
        _currentStatus = PlayerMatchmakingStatus.NOT_INITIALIZED;
        _fadingOut = false;
        _loadingEffect.Active = true;
        _cancelMatchmakeButton.Face.IsBusy = false;
        _cancelMatchmakeButton.Interactable = true;
        _foundLayer.Active = false;
        ShowStatus(statusKey);
        _enemy.Trainer = _player.Trainer;
        // Until the matchmaker has told who the friend is.
        _enemy.IsSilhouette = _isFriendly;
        _enemy.IsVeiled = true;
        _enemy.HasCard = false;
    }

    private static void ShowCard(ContestantFace face, string name, int fame, int arena)
    {
        face.Name.Text = RichText.Literal(name);
        face.Fame.Text = $"<sprite=\"ui_icons\" index=2>   {fame}";
        ArenaName.Show(face.Arena, arena);
        face.HasCard = true;
    }

    /// <summary>The message to show. An error of our own matchmaker may be the key of one of the game's texts.</summary>
    private static string Describe(string? error)
    {
        // An empty error becomes the key of the general connection message. A text that is a known
        // key is translated, and any other text is shown literally.
        if (string.IsNullOrEmpty(error))
            error = "conn_err_mm_state";
        return LocalizationManager.HasLocalizedValue(error) ? LocalizationManager.GetLocalizedValue(error) : RichText.Literal(error);
    }

    private void ShowStatus(string key) => _matchmakingText.Text = LocalizationManager.GetLocalizedValue(key);

    /// <summary>A battle that could not be joined does not end the search, and a search that goes on stays visible.</summary>
    private void OnError(string message)
    {
        if (!MatchMakerManager.Instance.IsMatchmaking)
        {
            Fail(message);
            return;
        }
        UISystem.ShowToast(message);
        // Resets the opponent's side without calling Begin, so the player's card, the warning and
        // the cancel button's visibility stay as they were.
        ShowNobodyFound(_isFriendly ? "connecting_friend_mm_state" : "connecting_mm_state");
    }

    private void Fail(string toast)
    {
        Hide();
        UISystem.ShowToast(toast);
        FriendsManager.Instance.NotifyInMenu().SendAndForget();
    }

    private void OnWaitingForMatch(MatchMakingPlayerData? awaitedFriend)
    {
        _currentStatus = PlayerMatchmakingStatus.WAITING_FOR_MATCH;
        if (awaitedFriend is { } friend)
            ShowOpponentTrainer(friend);
        // A friendly search keeps its status text and gets no rotation, which would replace the
        // awaited friend's trainer.
        if (_isFriendly)
            return;
        ShowStatus("search_opponent_mm_state");
        // The screen can be hidden here, as when an error in the same response has just ended the
        // search.
        if (Object.ActiveInHierarchy)
            StartRoutine(SpriteRotation());
    }

    private void OnMatchFound(MatchMakingPlayerData opponent)
    {
        _currentStatus = PlayerMatchmakingStatus.MATCHED;
        _fadingOut = false;
        // Without this, the rotation would replace the opponent's trainer within 0.3 seconds.
        StopAllRoutines();
        AudioManager.Instance.PlayOneShot("MatchFound");
        ShowStatus("sync_mm_state");
        _cancelMatchmakeButton.Interactable = false;
        _loadingEffect.Active = false;
        _foundLayer.Active = true;

        var fame = opponent.fameInterval.CentralFame;
        ShowCard(_enemy, opponent.UserName ?? "", fame, Data.GetArenaForFame(fame));
        // Overrides ShowCard, which has just turned the card on: during the tutorial the opponent
        // has none.
        _enemy.HasCard = User.IsTutorialFinished;
        ShowOpponentTrainer(opponent);
        _enemy.IsVeiled = false;
        _enemy.Object.CustomPlayAnimation(OpponentFoundClip, ClipEnd.Stop);
    }

    private void ShowOpponentTrainer(MatchMakingPlayerData opponent)
    {
        _enemy.Trainer = User.IsTutorialFinished ? Data.GetSpriteForTrainer(opponent.TrainerSkinId) : _tutorialOpponentSprite;
        _enemy.IsSilhouette = false;
    }

    /// <summary>Shows one random trainer after another while the search runs, but never the last one of the list.</summary>
    private IEnumerator SpriteRotation()
    {
        // With 5 sprites, choices is 4 and Next(4) gives 0 to 3. The outer loop needs at least two
        // choices, since with one the inner loop could never find a different trainer.
        var choices = _trainerSprites.Length - 1;
        // The opponent's side starts with the player's own trainer, so counting that one as shown
        // makes the first change visible.
        var shown = User.trainerSkinID;
        while (choices > 1)
        {
            yield return Wait.ForSeconds(RotationRateInSecs);
            var previous = shown;
            while (shown == previous)
                shown = Random.Shared.Next(choices);
            _enemy.Trainer = _trainerSprites[shown];
        }
    }
}
