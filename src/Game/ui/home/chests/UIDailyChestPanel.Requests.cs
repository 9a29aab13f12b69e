using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks the back end for the day's chest, one request at a time.</summary>
public partial class UIDailyChestPanel
{
    private const float RetryInterval = 10;

    /// <summary>A request is under way, or will be repeated.</summary>
    private bool _requestInProgress;

    /// <summary>Repeats the request until a chest has come.</summary>
    public void RequestDailyChest()
    {
        _requestInProgress = true;
        Inner_RequestDailyChest(result =>
        {
            // Before the refresh, which asks for a second chest if that is due, too.
            _requestInProgress = false;
            var isGranted = result is { success: true };
            if (isGranted)
                Refresh();
            // A success may have brought neither a chest nor a new time.
            if (!isGranted || (nextState == States.Empty && IsChestDue))
            {
                _requestInProgress = true;
                this.WaitFor(RetryInterval, RequestDailyChest);
            }
        });
    }

    /// <summary>
    /// Adds the granted chests to the player's. Calls back with null when the call has failed, and not at all once the menu is gone.
    /// </summary>
    public void Inner_RequestDailyChest(Action<RequestDailychestResult?> callback)
    {
        Log.Info("[UIDailyChestPanel] - Sending RequestDailyChest");
        MainMenuManager.RunScript("RequestDailyChest", null, (success, reply) =>
        {
            if (IsDestroyed)
                return;
            var result = success ? MainMenuManager.ReadReply<RequestDailychestResult>(reply) : null;
            if (result is { success: true })
                Apply(result);
            callback(result);
        });
    }

    /// <summary>A second chest waits behind the one that is shown.</summary>
    private void RequestStackedChest()
    {
        if (_requestInProgress)
            return;
        _requestInProgress = true;
        Inner_RequestDailyChest(result =>
        {
            var isGranted = result is { success: true, data.Count: > 0 };
            Log.Info(isGranted ? "RequestDailyChest - Got a stacked KO Chest" : "RequestDailyChest - No stacked KO Chest available");
            if (!isGranted)
            {
                this.WaitFor(RetryInterval, () => _requestInProgress = false);
                return;
            }
            _requestInProgress = false;
            var wasOpenedMeanwhile = nextState == States.Empty;
            if (wasOpenedMeanwhile)
                Refresh();
        });
    }

    private void Apply(RequestDailychestResult result)
    {
        foreach (var item in result.data ?? [])
        {
            if (GameDataManager.Instance.GetChestDef(item.ItemId) is not { } def)
                return;
            _userData.Chests.Add(UserData.CreateChest(item, def));
        }
        _userData.DailyKillsCount = result.killsCounter;
        // Knock-outs from before a new chest do not count for it, even if they are still on their way.
        KnockOutsInFlight = Math.Min(KnockOutsInFlight, result.killsCounter);
        _localKoCount = GetArrivedKnockOuts();
        const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(result.newKoChestTimerOrigin, CultureInfo.InvariantCulture, AsUtc, out var origin))
            _userData.KoChestTimerOrigin = Clock.ToUtc(origin);
        else
            Log.Error("Error parsing newKoChestTimerOrigin when dailyChest requested");
    }
}
