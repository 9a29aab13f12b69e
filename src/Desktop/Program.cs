using MonsterFive;
using MonsterFive.Desktop;
using MonsterFive.Engine;
using MonsterFive.Gallery;

try
{
    return Run(args);
}
catch (WindowException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

static int Run(string[] args)
{
    switch (args)
    {
        case ["bench", ..]:
            return BenchCommand.Run(args[1..]);
        case [BenchProcess.Option, var name]:
            return BenchProcess.Run(name);
        case [LaunchBench.ClientOption, ..]:
            return LaunchBench.RunClient(args[1..], Open);
        case ["soak", "kills", "tutorial"]:
            return KillSoak.RunTutorial();
        case ["soak", "kills", ..]:
            return KillSoak.Run(args[2..]);
        case [KilledGame.Option, ..]:
            return KilledGame.Run(args[1..]);
        case ["soak", "chance", ..]:
            return ChanceCommand.Run(args[2..]);
        case [ChanceCommand.GameOption, ..]:
            return ChanceCommand.RunGame(args[1..]);
        case ["soak", ..]:
            return Soak.Run(args[1..]);
        case [SoakClient.Option, ..]:
            return SoakClient.Run(args[1..]);
        case ["gallery", ..]:
            return GalleryCommand.Run(args[1..], Open);
        default:
            return PlayCommand.Run(args, Open);
    }
}

static void Open(bool isHidden)
{
    GameInitialization.OnBeforeSplashScreen();
    // The graphics driver takes long to load, and needs no asset meanwhile.
    var reading = Task.Run(ReadFontsAndIcon);
    Window.Open("Monster Five", isHidden);
    if (reading.Result is { } icon)
        Window.SetIcon(icon);
    GameInitialization.OnBeforeSceneLoad();
}

static Picture? ReadFontsAndIcon()
{
    _ = Theme.HeadingFont;
    _ = Theme.TextFont;
    return Assets.Get<Texture>("FrontSprites/base_1")?.GetPicture();
}
