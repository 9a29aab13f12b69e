using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Opens every chest of the menu: the chest drops in, opens once the back end has answered, and gives up its rewards one tap at a time,
/// followed by a summary. It is shown by activation.
/// </summary>
public sealed partial class UIChestOpenWindow : UIWindowBase, IPointerClickHandler
{
    private const float MusicFadeTime = 1.5f;

    /// <summary>The lowest volume that is still audible.</summary>
    private const int QuietMusic = 1;

    private const float ChestMoveTime = 0.8f;
    private const float FadeOutTime = 0.2f;

    public ChestDef m_chestDef;

    /// <summary>The chest with its light, which move together.</summary>
    private UIObject _chestImage;
    private UIObject _chestPivot;

    /// <summary>Null while no chest is shown.</summary>
    private ChestController? _chestController;
    private Animator? _chestAnimator;

    private AudioSource? _bgAudio;
    private UserData _userData;
    private Action<bool>? _callback;
    private bool _invokeFinishEvent = true;

    /// <summary>The window is set up, and the chest is about to load.</summary>
    public GameEvent OnRewardsWindowStarted { get; } = new();

    /// <summary>After the callback, whether or not the chest has opened.</summary>
    public GameEvent OnRewardsWindowFinished { get; } = new();

    public ChestDef ChestDef => m_chestDef;

    /// <summary>Shows the window and asks the back end to open a chest.</summary>
    /// <param name="chestState">Unlocking pays gems for the time that is left; shop chests have none.</param>
    /// <param name="originator">Where the currencies fly from afterwards.</param>
    /// <param name="callback">Called at the end, never within this call, with whether the chest has opened.</param>
    /// <param name="prepaidGems">The gems that the caller has already taken for the time that is left.</param>
    public void Initialize(UserData userData, ContainerState chestState, ChestDef chestDef, string chestId, SceneObject? originator,
        Action<bool>? callback, bool invokeFinishEvent, int prepaidGems = 0)
    {
        _invokeFinishEvent = invokeFinishEvent;
        _callback = callback;
        var setUp = Initialize_Internal(userData, chestDef);
        var request = new UseContainerRequest
        {
            ItemInstanceId = chestId,
            action = "open",
            accelerate = chestState == ContainerState.Unlocking && !IsFromShop(chestDef),
            PrepaidGems = prepaidGems,
        };
        MainMenuManager.Instance.OpenChest(request, (success, contents) => OnChestOpen(setUp, success, contents).Forget(), originator);
    }

    /// <summary>Shows the window with an answer that the caller has already. Ignored while it shows another chest.</summary>
    public void Initialize(UserData userData, ChestDef chestDef, string chestId, OpenChestResult openChestResult, SceneObject? originator,
        bool invokeFinishEvent)
    {
        _invokeFinishEvent = invokeFinishEvent;
        if (Object.Active)
            return;
        _callback = null;
        OnChestOpen(Initialize_Internal(userData, chestDef), success: true, openChestResult).Forget();
    }

    public void OnPointerClick(PointerEvent data)
    {
        if (_canSkipSpawnAnimation)
            Advance();
    }

    public void AnimationEvent_OnChestOpenFinished()
    {
        _chestController?.OnOpenAnimationEnded.Remove(AnimationEvent_OnChestOpenFinished);
        // As music it would be as quiet as the menu's is now: not to be heard.
        _bgAudio = AudioManager.Instance.PlayLoop("ChestOpenLoop", Object, music: false);
        if (_chestController != null)
            MoveChestTo(-_chestController.chestImgPosOffset.X);
        StartRoutine(ShowNextReward());
    }

    protected override void OnDestroy()
    {
        // The menu can end under the window, when a battle with a friend begins.
        if (Object.Active)
            AudioManager.Instance.FadeInMusic(MusicFadeTime);
        base.OnDestroy();
        OnRewardsWindowStarted.RemoveAll();
        OnRewardsWindowFinished.RemoveAll();
    }

    private static bool IsFromShop(ChestDef def) => def.Type is { } type && ChestData.IsFromShop(type);

    private static void ReportLostConnection() =>
        GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_NET_ERROR);

    /// <summary>Never ends within the call.</summary>
    private async Task Initialize_Internal(UserData userData, ChestDef chestDef)
    {
        m_chestDef = chestDef;
        _userData = userData;
        ResetRewards();
        Object.Get<Canvas>()!.Enabled = true;
        Object.Active = true;
        MoveChestTo(0, seconds: 0);
        OnRewardsWindowStarted.Raise();
        AudioManager.Instance.FadeOutMusic(MusicFadeTime, QuietMusic, autoFadeIn: false);
        try
        {
            ShowChest(await GameDataManager.Instance.GetTemplateForChest(chestDef.sprite));
        }
        catch (KeyNotFoundException exception)
        {
            Log.Error("[UIChestOpenWindow] - the chest has no model: " + exception.Message);
            await Wait.ForNextFrame();
            ShowChest(await GameDataManager.Instance.GetTemplateForChest(GameDataManager.MissingChest));
        }
    }

    private void ShowChest(Template template)
    {
        if (IsDestroyed)
            return;
        var chest = template.Instantiate(_chestPivot);
        _chestAnimator = chest.Get<Animator>();
        _chestController = chest.Get<ChestController>()!;
        _chestController.OnOpenAnimationEnded.Add(AnimationEvent_OnChestOpenFinished);
    }

    private async Task OnChestOpen(Task setUp, bool success, OpenChestResult? chestContents)
    {
        await setUp;
        if (IsDestroyed)
            return;
        if (!success || chestContents == null)
        {
            ReportLostConnection();
            Log.Error("Network error opening chest");
            End(isOpened: false);
        }
        else if (chestContents is not { success: true, resultCode: OpenChestResultCode.OPENED })
        {
            OnRefused(chestContents);
        }
        else
        {
            OnGranted(chestContents);
        }
    }

    private void OnRefused(OpenChestResult answer)
    {
        Log.Error("Error opening chest: chestContents.success is false. chestContents.message: " + answer.message
            + ", chestContents.resultCode: " + answer.resultCode);
        if (_userData.IsTutorialFinished)
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("UIChestOpenWindow_refused"));
        else
            ReportLostConnection();
        End(isOpened: false);
    }

    private void OnGranted(OpenChestResult chestContents)
    {
        AnalyticsEvents.ChestOpened.Raise(m_chestDef.chestType);
        RewardsToStack(chestContents, _rewardStack);
        if (_chestAnimator == null)
            AnimationEvent_OnChestOpenFinished();
        else
            _chestAnimator.SetBool(ChestController.ReadyToOpen, true);
    }

    private void MoveChestTo(float x, float seconds = ChestMoveTime)
    {
        var from = seconds > 0 ? _chestImage.AnchoredPosition.X : x;
        Move(0);
        _chestImage.Tween(seconds, Move, Ease.OutCirc, key: "move");

        void Move(float share) => _chestImage.AnchoredPosition = new(float.Lerp(from, x, share), 0);
    }

    private void Collect()
    {
        if (!_isInSummary)
            return;
        _isInSummary = false;
        Object.FadeTo(0, FadeOutTime, Ease.InQuad).Then(() => End(isOpened: true));
    }

    private void End(bool isOpened)
    {
        _bgAudio?.Object.Destroy();
        _bgAudio = null;
        _chestController?.Object.Destroy();
        _chestController = null;
        _chestAnimator = null;
        Object.Active = false;
        AudioManager.Instance.FadeInMusic(MusicFadeTime);

        // The callback may open the next chest, which changes the field.
        var invokeFinishEvent = _invokeFinishEvent;
        _callback?.Invoke(isOpened);
        if (invokeFinishEvent)
            OnRewardsWindowFinished.Raise();
        GameEvents.TryShowingRateUsPopup.Raise();
    }
}
