using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The first scene. A restart loads it again; the copies of the manager and of the loading screen then remove themselves.
/// </summary>
public static class BootstrapScene
{
    public const string Name = "Bootstrap";

    public static void Register() => Scenes.Register(Name, () =>
    [
        new SceneObject("ScreenInitializer") { Components = [new ScreenInitializer()] },
        new SceneObject("GameManager") { Components = [new GameManager()] },
        new SceneObject("BootStrap") { Components = [new BootStrap()] },
        LoadingScreenManager.Build(),
    ]);
}
