using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Decides when a player has played enough to be asked for a rating. Each player on a device is asked at most once.</summary>
public sealed class RateUsManager : SceneSingleton<RateUsManager>
{
    internal const string HasShownKey = "HasShownRateUsPopup";
    internal const string ShouldShowKey = "ShouldShowRateUsPopup";

    private static readonly Type[] CriteriaClasses =
        [typeof(N_Egg_After_Tutorial), typeof(N_KO_Chests_Opened), typeof(N_Matches_Won_InARow_After_Tutorial)];

    /// <summary>Null until the remote configuration has named them.</summary>
    private List<ShowRateUsPopupCriteria>? _showRateUsPopupCriteria;

    /// <summary>Once set, it stays set.</summary>
    public bool HasShownRateUsPopup
    {
        get => GetPlayerNumber(HasShownKey) == 1;
        set
        {
            if (value)
                SetPlayerNumber(HasShownKey, 1);
        }
    }

    /// <summary>Once set, it is true until the popup has been shown.</summary>
    public bool ShouldShowRateUsPopUp
    {
        get => !HasShownRateUsPopup && GetPlayerNumber(ShouldShowKey) == 1;
        set
        {
            if (value)
                SetPlayerNumber(ShouldShowKey, 1);
        }
    }

    public static Type? ByName(string name) => Array.Find(CriteriaClasses, type => type.Name == name);

    /// <summary>Null for a name that is no criterion's.</summary>
    public ShowRateUsPopupCriteria? TryCreateCriteria(string criteriaName, string? args)
    {
        try
        {
            return ByName(criteriaName) is { } type ? (ShowRateUsPopupCriteria?)Activator.CreateInstance(type, this, args) : null;
        }
        catch (Exception exception)
        {
            Log.Error("[ShowRateUsPopupCriteria] - error finding criteria class by name: " + exception.Message);
            return null;
        }
    }

    internal static int GetPlayerNumber(string key) => Preferences.GetInt(GameManager.Instance.UserData.PlayerId + key);

    internal static void SetPlayerNumber(string key, int value) => Preferences.SetInt(GameManager.Instance.UserData.PlayerId + key, value);

    protected override void InitializeSigleton()
    {
        // At the launch the configuration comes after this manager; it is there when the menu opens.
        Listen(GameManager.ClientReadyEvent, CreateCriteriaOnce);
        CreateCriteriaOnce();
    }

    protected override void OnDestroySingleton() => _showRateUsPopupCriteria?.ForEach(criteria => criteria.OnDestroy());

    private void CreateCriteriaOnce()
    {
        if (_showRateUsPopupCriteria != null || GameConfig.SHOW_RATE_POPUP_CONFIG?.CriteriaData is not { } entries)
            return;
        _showRateUsPopupCriteria = [];
        foreach (var entry in entries)
        {
            if (entry == null || TryCreateCriteria(entry.CriteriaName, entry.args?.ToString()) is not { } criteria)
                continue;
            Log.Info("[RateUsManager] - created criteria " + entry.CriteriaName);
            _showRateUsPopupCriteria.Add(criteria);
        }
    }
}
