/*
 * Runs the claim of the advert chest, from the click to the slot's next countdown. OpenAdChest
 * starts a routine that waits for an advert while a second routine limits the wait. A completed
 * advert and a timeout both lead to RequestAdReward, while a skipped one only closes the popup.
 * Once the reward is handled, OnAdChestOpen records the time and sends the slot back to Empty.
 */
using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Earns the advert chest: first the advert, then the back end's reward.</summary>
public partial class UIChestActionsPopup
{
    /// <summary>Seconds after which an advert that is still not ready counts as watched.</summary>
    private const float AdTimeout = 5;

    /// <summary>
    /// Set by the timeout routine and read by the waiting one.
    /// </summary>
    private bool _adLoadingTimedOut;

    public void OpenAdChest()
    {
        // The reminder is pointless once the player is here; OnAdChestOpen schedules the next one.
        GameManager.Instance.CancelAdChestNotification();
        SetBusy(true);
        AnalyticsEvents.AdClick.Raise();
        StartRoutine(WaitForAdvert());
    }

    protected override void OnDestroy()
    {
        // The advert events are static, so without this they could still call a destroyed popup.
        StopFollowingAdvert();
        base.OnDestroy();
    }

    private IEnumerator WaitForAdvert()
    {
        // Still true after an earlier timeout, which would end the wait below at once.
        _adLoadingTimedOut = false;
        RewardedAdverts.Load();
        var timeout = StartRoutine(AdTimeoutHandler(AdTimeout));
        // Polled once a second: an advert ready after 2.3 seconds is noticed after about 3.
        while (!_adLoadingTimedOut && !RewardedAdverts.IsReady)
            yield return Wait.ForSeconds(1);
        // Otherwise the timeout could strike while the advert is playing and request a reward of
        // its own.
        StopRoutine(timeout);
        // The timeout handler has already requested the reward, so there is nothing left to show.
        if (_adLoadingTimedOut)
            yield break;
        RewardedAdverts.Completed.Add(Advertising_RewardedAdCompleted);
        RewardedAdverts.Skipped.Add(Advertising_RewardedAdSkipped);
        RewardedAdverts.Show();
    }

    private IEnumerator AdTimeoutHandler(float timeoutSeconds)
    {
        yield return Wait.ForSeconds(timeoutSeconds);
        _adLoadingTimedOut = true;
        Advertising_RewardedAdCompleted("", "");
    }

    private void Advertising_RewardedAdCompleted(string network, string placement)
    {
        // Unsubscribing first keeps one advert from triggering two requests.
        StopFollowingAdvert();
        RequestAdReward(OnAdChestOpen);
    }

    private void Advertising_RewardedAdSkipped(string network, string placement)
    {
        // No reward is requested and the slot stays Locked, so the chest can be tried again.
        StopFollowingAdvert();
        Hide();
    }

    private void StopFollowingAdvert()
    {
        RewardedAdverts.Completed.Remove(Advertising_RewardedAdCompleted);
        RewardedAdverts.Skipped.Remove(Advertising_RewardedAdSkipped);
    }

    /// <summary>Calls back unless it is certain that nothing was granted; the chest then stays on offer.</summary>
    private void RequestAdReward(Action callback) => MainMenuManager.RunScript("GetAdReward", null, (success, reply) =>
    {
        // The answer may arrive after the popup is gone.
        if (IsDestroyed)
            return;
        if (!success)
        {
            SetBusy(false);
            ReportError("Error executing GetAdReward cloudScript");
            return;
        }
        Log.Info($"{reply}");
        // The call succeeded, so the reward may have been granted although the answer is
        // unreadable. The callback therefore still starts the countdown.
        if (!OpenChestResult.TryParse(reply, out var result))
        {
            ReportError("The answer of GetAdReward cannot be read");
            callback();
            return;
        }
        Scenes.Find<UIClientOffline>()!.m_chestRewardWindow.Initialize(
            User, _chestSlot.ChestDef, "", result!, originator: null, invokeFinishEvent: true);
        // A refusal skips the callback, so the time of the last reward stays and the chest remains
        // claimable.
        if (!result!.success)
        {
            Hide();
            return;
        }
        MainMenuManager.Instance.ProcessChestContents(result, (_chestSlot as Component)?.Object);
        callback();
    });

    private void OnAdChestOpen()
    {
        // The slot adds AD_CHEST_TIME_HOURS to this time. Without the update, its step in Empty
        // would find the old wait over and return to Locked.
        User.LastAdReardReceivedTime = Clock.UtcNow;
        GameManager.Instance.AddAdChestNotification(Clock.UtcNow.AddHours(GameConfig.AD_CHEST_TIME_HOURS));
        Hide();
        _chestSlot.CurrentState = ContainerState.Empty;
        AnalyticsEvents.AdView.Raise();
    }
}
