/*
 * Builds a full-size picture that stays empty until the player's data is complete; waking
 * subscribes Show to that event, and destruction unsubscribes it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the player's arena behind the menu, and lifts the loading screen when it is there.</summary>
public sealed class MenuBackground : UIComponent
{
    private Image _image;

    public static UIObject Build()
    {
        var background = new MenuBackground();
        return new("MenuBackground", Place.Fill)
        {
            Components = [new Canvas(), background],
            Children = [Widgets.Picture(Place.Fill, out background._image)],
        };
    }

    protected override void OnWake()
    {
        MainMenuManager.CreateInstance();
        MainMenuManager.OnAllPlayerDataRetrievedEvent.Add(Show);
    }

    protected override void OnDestroy() => MainMenuManager.OnAllPlayerDataRetrievedEvent.Remove(Show);

    private void Show()
    {
        // The manager finishes loading the picture before it raises the event, so nothing is
        // awaited here. The sprite may be null, and the loading screen still goes.
        _image.Sprite = MainMenuManager.Instance.BackgroundImage;
        LoadingScreenManager.Instance.Hide();
    }
}
