using MonsterFive;
using MonsterFive.Engine;
using MonsterFive.Gallery;

switch (args)
{
    case ["bench", ..]:
        return Benches.Run(args.ElementAtOrDefault(1));
    case ["soak", ..]:
        return Soak.Run(args[1..]);
    case [Soak.ClientOption, ..]:
        return Soak.RunClient(args[1..]);
    case ["gallery", "--shots", var folder, ..]:
        Display.Resolution = ((int)Screen.Width, (int)Screen.Height);
        return Show(isHidden: true, () => Shots.Write(folder, args.ElementAtOrDefault(3) ?? ""));
    case ["gallery", "--shots"]:
        Console.Error.WriteLine("gallery --shots needs a folder to write to");
        return 1;
    default:
        return Show(isHidden: false, () =>
        {
            Browser.Open().Forget();
            Window.Run();
            return 0;
        });
}

static int Show(bool isHidden, Func<int> run)
{
    GameInitialization.OnBeforeSplashScreen();
    try
    {
        Window.Open("Monster Five", isHidden);
    }
    catch (Exception exception) when (exception is InvalidOperationException or DllNotFoundException)
    {
        Console.Error.WriteLine(exception.Message);
        return 1;
    }
    GameInitialization.OnBeforeSceneLoad();
    var result = run();
    Window.Close();
    return result;
}
