using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Desktop;

/// <summary>Runs the game itself.</summary>
internal static class PlayCommand
{
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] args)
    {
        if (PlayOptions.Parse(args) is not { } options)
        {
            StartFailure.Show(PlayOptions.Usage);
            return 1;
        }
        if (options.DataFolder is { } folder && !TryUseDataFolder(folder))
            return 1;
        GameConfig.TITLE_ID = options.TitleId ?? GameConfig.TITLE_ID;
        GameConfig.PLAYFAB_SERVICE_ADDRESS = options.HostedAddress ?? GameConfig.PLAYFAB_SERVICE_ADDRESS;
        if (options.HasConsole)
            GameConfig.ENABLE_CONSOLE = 1;

        using var servers = options.HostedAddress == null ? ServerLauncher.StartShared() : null;
        GameWindow.Open();
        Scenes.Load(BootstrapScene.Name);
        Window.Run();
        Window.Close();
        return 0;
    }

    private static bool TryUseDataFolder(string folder)
    {
        try
        {
            Files.DataFolder = folder;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            StartFailure.Show($"The data folder {folder} cannot be used: {exception.Message}");
            return false;
        }
    }
}
