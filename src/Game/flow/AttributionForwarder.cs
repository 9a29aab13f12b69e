using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Forwards some of the <see cref="AnalyticsEvents"/> to the attribution service.</summary>
public sealed class AttributionForwarder : SceneSingleton<AttributionForwarder>
{
    protected override void InitializeSigleton()
    {
        AnalyticsEvents.Registration.Add(OnRegistered);
        AnalyticsEvents.AdClick.Add(OnAdClick);
        AnalyticsEvents.AdView.Add(OnAdView);
        AnalyticsEvents.TutorialCompleted.Add(OnTutorialCompleted);
        AnalyticsEvents.BattleFinished.Add(OnBattleFinished);
        AnalyticsEvents.EggOpened.Add(OnEggOpened);
        AnalyticsEvents.ChestOpened.Add(OnChestOpened);
    }

    protected override void OnDestroySingleton()
    {
        AnalyticsEvents.Registration.Remove(OnRegistered);
        AnalyticsEvents.AdClick.Remove(OnAdClick);
        AnalyticsEvents.AdView.Remove(OnAdView);
        AnalyticsEvents.TutorialCompleted.Remove(OnTutorialCompleted);
        AnalyticsEvents.BattleFinished.Remove(OnBattleFinished);
        AnalyticsEvents.EggOpened.Remove(OnEggOpened);
        AnalyticsEvents.ChestOpened.Remove(OnChestOpened);
    }

    private static void OnRegistered() => Send("complete_registration", []);

    private static void OnAdClick() => Send("ad_click", []);

    private static void OnAdView() => Send("ad_view", []);

    private static void OnTutorialCompleted() => Send("tutorial_completion", []);

    private static void OnBattleFinished(bool won) => SendAfterTutorial("non_tutorial_battle", new() { ["won"] = won.ToString() });

    private static void OnEggOpened() => SendAfterTutorial("non_tutorial_egg", []);

    private static void OnChestOpened(string type)
    {
        if (type.Equals(nameof(ChestData.ChestType.Daily), StringComparison.OrdinalIgnoreCase))
            SendAfterTutorial("non_tutorial_ko_box", []);
    }

    private static void SendAfterTutorial(string name, Dictionary<string, string> values)
    {
        if (GameManager.Instance.UserData.IsTutorialFinished)
            Send(name, values);
    }

    private static void Send(string name, Dictionary<string, string> values)
    {
        Attribution.Send(name, values);
        Log.Info("<color=green>[AttributionForwarder] sent {0}</color>", name);
    }
}
