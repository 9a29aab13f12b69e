/*
 * Subscribes one handler to each analytics event it cares about and passes it on to Attribution
 * under a fixed name. Registration, ads and the end of the tutorial go straight to Send. Battles,
 * eggs and daily chests go through SendAfterTutorial first.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Forwards some of the <see cref="AnalyticsEvents"/> to the attribution service.</summary>
public sealed class AttributionForwarder : SceneSingleton<AttributionForwarder>
{
    protected override void InitializeSigleton()
    {
        Listen(AnalyticsEvents.Registration, OnRegistered);
        Listen(AnalyticsEvents.AdClick, OnAdClick);
        Listen(AnalyticsEvents.AdView, OnAdView);
        Listen(AnalyticsEvents.TutorialCompleted, OnTutorialCompleted);
        Listen(AnalyticsEvents.BattleFinished, OnBattleFinished);
        Listen(AnalyticsEvents.EggOpened, OnEggOpened);
        Listen(AnalyticsEvents.ChestOpened, OnChestOpened);
    }

    private static void OnRegistered() => Send("complete_registration", []);

    private static void OnAdClick() => Send("ad_click", []);

    private static void OnAdView() => Send("ad_view", []);

    private static void OnTutorialCompleted() => Send("tutorial_completion", []);

    /// <summary>
    /// The value is sent as the text "True" or "False", capitalised as bool.ToString writes it.
    /// </summary>
    private static void OnBattleFinished(bool won) => SendAfterTutorial("non_tutorial_battle", new() { ["won"] = won.ToString() });

    private static void OnEggOpened() => SendAfterTutorial("non_tutorial_egg", []);

    /// <summary>
    /// Compares with the enum member's name regardless of case, so "daily" counts too; other chest
    /// types send nothing.
    /// </summary>
    private static void OnChestOpened(string type)
    {
        if (type.Equals(nameof(ChestData.ChestType.Daily), StringComparison.OrdinalIgnoreCase))
            SendAfterTutorial("non_tutorial_ko_box", []);
    }

    /// <summary>
    /// The flag is read when the event arrives; one that comes before the tutorial is finished is
    /// dropped, not queued.
    /// </summary>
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
