/*
 * Presents one chest at a time and turns the player's choice into requests to its slot and the
 * back end. A slot calls Initialize, which fills the texts and applies the slot's state; the base
 * class then picks the view and keeps the price current. Unlocking is applied locally first and
 * taken back by CancelUnlock if the back end refuses. Opening and paying are left to the slot, and
 * the advert chest follows its own path.
 */
using MonsterFive.Engine;
using View = MonsterFive.ContainerActionsFace.View;

namespace MonsterFive;

/// <summary>Shows what a chest can hold, and offers the one action that fits the state of its slot.</summary>
public sealed partial class UIChestActionsPopup : ContainerActionsPopup
{
    private RichText _chestNameText;
    private RichText _chestDescriptionText;
    private RichText _chestGoldRangeText;
    private RichText _chestCandiesRangeText;
    private Image _sprite;
    private Button _unlockButtonAd;

    private IChestSlot _chestSlot;
    /// <summary>
    /// Null for the advert chest. The unlock methods rely on it being set, which holds because that
    /// chest never gets the unlock view.
    /// </summary>
    private ChestData? _chestData;
    private ChestDef _chestDef;

    protected override TimeSpan TimeLeft => _chestSlot.GetTimeLeft();

    protected override int UnlockTimeInSeconds => _chestDef.unlockTimeInSeconds;

    protected override View? LockedView
    {
        get
        {
            // Null hides the whole strip, leaving the claim button that SetState shows.
            if (IsAdChest)
                return null;
            // An empty id means that no chest is counting down, so this one may start.
            return User.ChestUnlocking == "" ? View.Unlock : View.CantUnlockYet;
        }
    }

    private bool IsAdChest => _chestDef.Type == ChestData.ChestType.ad;

    /// <param name="chestData">None for the advert chest.</param>
    public void Initialize(ChestDef chestDef, ChestData? chestData, IChestSlot chestSlot)
    {
        // Set before SetState, which reads the chest type and the remaining time through these
        // fields.
        _chestDef = chestDef;
        _chestData = chestData;
        _chestSlot = chestSlot;
        _chestNameText.Text = LocalizationManager.GetLocalizedValue(chestDef.chestName);
        _chestDescriptionText.Text = LocalizationManager.GetLocalizedValue(chestDef.description);
        _sprite.Sprite = GameDataManager.Instance.GetPicture(chestDef);
        _chestGoldRangeText.Text = chestDef.GoldRange;
        _chestCandiesRangeText.Text = chestDef.CandyRange;
        Actions.TotalTime.Show(TimeSpan.FromSeconds(chestDef.unlockTimeInSeconds));
        SetState(chestSlot.CurrentState);
    }

    public override void SetState(ContainerState state)
    {
        SetBusy(false);
        // Decided for every state, so the button does not linger when the popup is reused for
        // another chest.
        _unlockButtonAd.Object.Active = state == ContainerState.Locked && IsAdChest;
        base.SetState(state);
    }

    /// <summary>The slot counts down at once, before the back end has answered.</summary>
    public void UnlockChest()
    {
        // Another chest has started meanwhile; the popup closes without a request.
        if (User.ChestUnlocking != "")
        {
            Hide();
            return;
        }
        _chestSlot.SetUnlockTime(_chestDef.GetUnlockTime(Clock.UtcNow));
        // Only the slot changes. The popup keeps its locked view with a busy button until the
        // answer closes it.
        _chestSlot.CurrentState = ContainerState.Unlocking;
        // SetChestUnlocking is given no chest, so the time stamp is written first, as in
        // CancelUnlock.
        _chestData!.StartUnlockingTimestamp = Clock.UtcNow;
        User.SetChestUnlocking();
        SetBusy(true);
        OnlineRequestChestUnlock(OnChestUnlocked);
    }

    public void AccelerateChest()
    {
        // Checked again at the click, with the price for the time left now.
        if (CanPayAcceleration)
            OpenChest();
    }

    public void OpenChest()
    {
        // The slot works out the price itself: a battle chest costs gems while Unlocking and
        // nothing once Unlocked.
        _chestSlot.Open();
        Hide();
    }

    /// <summary>The client shows an alert and restarts.</summary>
    private static void ReportError(string message)
    {
        Log.Error(message);
        GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_LOGIC_ERROR);
    }

    private void OnlineRequestChestUnlock(Action<OpenChestResult> callback) =>
        MainMenuManager.Instance.OpenChest(new() { ItemInstanceId = _chestData!.ItemInstanceId, action = "unlock" }, (success, result) =>
        {
            if (IsDestroyed)
                return;
            if (success)
                callback(result!);
            else
                CancelUnlock("Error executing unlock chest script");
        });

    private void OnChestUnlocked(OpenChestResult result)
    {
        // Success alone is not enough: any result code other than NOW_UNLOCKING also takes the
        // unlocking back.
        if (result is not { success: true, resultCode: OpenChestResultCode.NOW_UNLOCKING })
        {
            CancelUnlock("Error unlocking chest");
            return;
        }
        Log.Info("chest " + _chestData!.ItemInstanceId + " is now unlocking");
        Hide();
    }

    private void CancelUnlock(string error)
    {
        // Reverses UnlockChest step by step. DateTime.MaxValue marks a chest whose time has not
        // started, which UIChestSlot.Initialize reads as Locked.
        _chestSlot.CurrentState = ContainerState.Locked;
        _chestData!.StartUnlockingTimestamp = DateTime.MaxValue;
        User.SetChestUnlocking();
        Hide();
        ReportError(error);
    }

    /// <summary>
    /// Covers both buttons, since which of them is visible depends on the chest.
    /// </summary>
    private void SetBusy(bool isBusy) => SetBusy(isBusy, Actions.UnlockButton, _unlockButtonAd);

    private void Hide()
    {
        SetBusy(false);
        CloseIfOpen();
    }
}
