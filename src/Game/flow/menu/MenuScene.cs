using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The scene of everything outside a battle. It is built while the player's data is still on its way, and after a failed start-up it
/// wakes without any: screens read the data on <see cref="MainMenuManager.OnAllPlayerDataRetrievedEvent"/>.
/// </summary>
public static class MenuScene
{
    public const string Name = "Menu";

    public static void Register() => Scenes.Register(Name, () =>
    [
        .. UIClientOffline.Build(),
        ShopController.Build(),
        TutorialManager.BuildForMenu(),
        NetworkErrorBlackScreen.Build(),
    ]);
}
