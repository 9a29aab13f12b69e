/*
 * Initialises the configuration in one step, then in a second the game areas, the reporting and
 * two overlays that are handed to Scenes.Keep.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What happens once in a process, before the first scene.</summary>
public static class GameInitialization
{
    private const string ReportOverlay = "Prefabs/ReportOverlay";

    public static void OnBeforeSplashScreen() => GameConfig.Initialize();

    public static void OnBeforeSceneLoad()
    {
        // Only a stored 1 starts the log router, and it does so ahead of the other steps here.
        if (Preferences.GetInt(GameConfig.ENABLE_LOG_FILE_KEY) == 1)
            LogRouter.Instance.Initialize();
        GameAreas.Register();
        ReportingManager.Instance.Initialize();
        Scenes.Keep(Scenes.Add(AlertPanel.Build()));
        Scenes.Keep(Assets.Get<Template>(ReportOverlay)!.Instantiate());
    }
}
