using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Where the player is.</summary>
internal static class Whereabouts
{
    public const string BattleButton = "BattleButton";

    public static bool IsMenuOpen =>
        GameManager.Instance.ClientManager.CurrentStateTag == GameStateTag.IN_MENU && HeadlessClient.IsMenuOpen;

    public static bool IsLoadingOrSearching => LoadingScreenManager.Instance.IsShown || UIPermanentCanvas.Instance.CoversScene;

    /// <summary>On one of the menu's pages, with no reward window over it.</summary>
    public static bool IsOnPage => IsMenuOpen && !IsLoadingOrSearching && !Home.IsShowingRewards;

    public static bool IsBattleButtonInReach => Driver.Find(BattleButton) is { } button && Driver.IsInReach(button);

    /// <summary>Only while the menu is open.</summary>
    public static UIClientOffline Home => Scenes.Find<UIClientOffline>()!;
}
