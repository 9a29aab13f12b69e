using MonsterFive;
using MonsterFive.Engine;
using MonsterFive.Gallery;

if (args is ["bench", ..])
    return Benches.Run(args.ElementAtOrDefault(1));
if (args is ["soak", ..])
    return Soak.Run(args[1..]);
if (args is [Soak.ClientOption, ..])
    return Soak.RunClient(args[1..]);

var shots = Array.IndexOf(args, "--shots");
GameInitialization.OnBeforeSplashScreen();
if (shots >= 0)
    Display.Resolution = ((int)Screen.Width, (int)Screen.Height);
Window.Open("Monster Five", isHidden: shots >= 0);
GameInitialization.OnBeforeSceneLoad();
if (shots >= 0)
    return Shots.Write(args[shots + 1], args.ElementAtOrDefault(shots + 2) ?? "");
Browser.Open().Forget();
Window.Run();
Window.Close();
return 0;
