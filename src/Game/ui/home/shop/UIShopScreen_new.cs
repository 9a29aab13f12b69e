using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the shop's page.</summary>
public sealed class UIShopScreen_new : UIComponent
{
    public GameEvent OnShopScreenOpened { get; } = new();

    public static UIObject Build(out UIShopScreen_new item) => Widgets.PageTitle("UIClientOffline_shop").With(item = new());

    public void GoToResourcesMainDivision() { }
}
