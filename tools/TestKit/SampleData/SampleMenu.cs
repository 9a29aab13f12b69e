using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>The real menu with the sample player, without servers and without a <see cref="ShopController"/>.</summary>
internal static class SampleMenu
{
    /// <param name="open">Runs once the menu has shown the player's data: open a popup or fill a page here.</param>
    /// <param name="change">Changes the sample player before the menu sees them.</param>
    public static SceneObject Build(
        int tab = UIClientOffline.HomeTab, Action<UIClientOffline>? open = null, Action<UserData>? change = null)
    {
        var player = SampleClient.SignIn();
        change?.Invoke(player);
        var menu = new SceneObject("Menu") { Children = UIClientOffline.Build() };
        return menu.AsInMenu(then: () =>
        {
            var home = Scenes.Find<UIClientOffline>()!;
            home.m_mainMenuTabs.ChangeToTab(tab);
            open?.Invoke(home);
        });
    }

    /// <summary>A screen or popup of the menu, also one that is inactive.</summary>
    public static T Find<T>() where T : class => Scenes.Find<UIClientOffline>()!.Object.Root.GetAllInChildren<T>(includeInactive: true)[0];
}
