using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leads to the page where the game is updated. It is hidden while there is none.</summary>
public sealed class UIUpdateButton : UIComponent
{
    public static UIObject Build(Place place)
    {
        var button = Widgets.Button("UPDATE_BTN", place, OnClick).With(new UIUpdateButton());
        button.Active = GameConfig.STORE_PAGE_ADDRESS != "";
        return button;
    }

    public static void OnClick()
    {
        Log.Info("Opening the store page: " + GameConfig.STORE_PAGE_ADDRESS);
        Application.OpenAddress(GameConfig.STORE_PAGE_ADDRESS);
    }
}
