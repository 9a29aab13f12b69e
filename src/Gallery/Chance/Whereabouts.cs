/*
 * Reads the game's live state afresh at each question and stores none of it, so an answer holds
 * only for the moment of asking.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Where the player is.</summary>
internal static class Whereabouts
{
    public const string BattleButton = "BattleButton";

    public static bool IsMenuOpen =>
        GameManager.Instance.ClientManager.CurrentStateTag == GameStateTag.IN_MENU
        && Scenes.Current == MenuScene.Name
        && !LoadingScreenManager.Instance.IsShown;

    public static bool IsLoadingOrSearching => LoadingScreenManager.Instance.IsShown || UIPermanentCanvas.Instance.CoversScene;

    /// <summary>On the home page, with no popup over it. The tutorial may cover it.</summary>
    public static bool IsHome => IsMenuOpen && !IsLoadingOrSearching && (IsBattleButtonInReach || IsTutorialOverHome);

    public static bool IsBattleButtonInReach => Driver.Find(BattleButton) is { } button && Driver.IsInReach(button);

    /// <summary>
    /// The tutorial may block the battle button, so reach proves nothing here. Instead the home tab
    /// must be current, with no rewards showing and an empty popup stack.
    /// </summary>
    private static bool IsTutorialOverHome =>
        !GameManager.Instance.UserData.IsTutorialFinished
        && Scenes.Find<UIClientOffline>() is { IsShowingRewards: false, m_mainMenuTabs.currentTab: UIClientOffline.HomeTab } home
        && home.GetPopupStackCount() == 0;
}
