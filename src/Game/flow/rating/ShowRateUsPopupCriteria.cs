using MonsterFive.Engine;
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>Counts one kind of event after the tutorial, and makes the rating prompt due when there were enough.</summary>
public abstract class ShowRateUsPopupCriteria
{
    private readonly RateUsManager _rateUsManager;

    protected ShowRateUsPopupCriteria(RateUsManager rateUsManager)
    {
        _rateUsManager = rateUsManager;
        OnCreate();
    }

    public virtual void OnCreate() { }

    public virtual void OnDestroy() { }

    /// <summary>The number in {"N":3}. Arguments that cannot be read give one that is never reached.</summary>
    protected static int ReadThreshold(string? args, LogType failureType, string failureMessage)
    {
        try
        {
            return (Json.Read<Arguments>(args ?? "") ?? throw new JsonException("There are no arguments")).N;
        }
        catch (JsonException)
        {
            Log.Write(failureType, failureMessage);
            return int.MaxValue;
        }
    }

    /// <summary>Updates the player's stored counter, and completes the criterion if that has reached the threshold.</summary>
    protected void Count(string eventName, string counterKey, int threshold, Func<int, int> update)
    {
        if (!GameManager.Instance.UserData.IsTutorialFinished)
            return;
        Log.Info("[{0}] - Received {1} event", GetType().Name, eventName);
        var count = update(RateUsManager.GetPlayerNumber(counterKey));
        RateUsManager.SetPlayerNumber(counterKey, count);
        if (count < threshold)
            return;
        Log.Info("[{0}] - completed!", GetType().Name);
        _rateUsManager.ShouldShowRateUsPopUp = true;
    }

    private sealed class Arguments
    {
        public int N;
    }
}
