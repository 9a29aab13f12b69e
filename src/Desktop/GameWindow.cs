using MonsterFive.Engine;

namespace MonsterFive.Desktop;

/// <summary>Opens the game's window, for players and for the workshop.</summary>
public static class GameWindow
{
    /// <summary>Initializes the game too, in the order that it needs.</summary>
    public static void Open(bool isHidden = false)
    {
        GameInitialization.OnBeforeSplashScreen();
        // The graphics driver takes long to load, and needs no asset meanwhile.
        var reading = Task.Run(ReadFontsAndIcon);
        Window.Open("Monster Five", isHidden);
        if (reading.Result is { } icon)
            Window.SetIcon(icon);
        GameInitialization.OnBeforeSceneLoad();
    }

    private static Picture? ReadFontsAndIcon()
    {
        _ = Theme.HeadingFont;
        _ = Theme.TextFont;
        return Assets.Get<Texture>("FrontSprites/base_1")?.GetPicture();
    }
}
