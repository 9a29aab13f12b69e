using MonsterFive.Desktop;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Runs "./game gallery". It uses a scratch data folder, so that no page reads or changes the player's own.</summary>
public static class GalleryCommand
{
    /// <returns>The program's exit code: not 0 if a photographed page has logged an error.</returns>
    public static int Run(string[] args)
    {
        if (GalleryOptions.Parse(args) is not { } options)
        {
            Console.Error.WriteLine(GalleryOptions.Usage);
            return 1;
        }
        var pages = Entries.Choose(options.Name);
        if (pages.Length == 0)
            return 1;
        using var scratch = new ScratchFolder();
        LocalizationManager.SetLanguage(options.Language);
        if (options.ShotsFolder is { } folder)
        {
            Display.Resolution = options.Size ?? ((int)Screen.Width, (int)Screen.Height);
            Log.MinimumType = LogType.Warning;
            GameConfig.LOG_FILTER_TYPE = nameof(LogType.Warning);
            GameWindow.Open(isHidden: true);
            using var errors = new ErrorCounter();
            Shots.Write(folder, pages, options.IsStrip);
            return errors.Count == 0 ? 0 : 1;
        }
        Display.Resolution = options.Size ?? Display.Resolution;
        GameWindow.Open();
        Browser.Open(options.Name == "" ? null : pages[0]).Forget();
        Window.Run();
        Window.Close();
        return 0;
    }
}
