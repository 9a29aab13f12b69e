using System.Net;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A developer's panel that starts the client or a local host manually. No scene of the game has it.</summary>
public sealed class UINetManager : UIComponent
{
    private UIObject _home = null!;
    private UIObject _inGame = null!;
    private bool _inClientMode;

    public static UIObject Build()
    {
        var panel = new UINetManager();
        panel._home = new UIObject("Home", Place.Fill)
        {
            Children =
            [
                BuildButton("Client", 0, panel.StartClient),
                BuildButton("Host", 1, StartLocalHost),
                BuildButton("Server", 2, StartServer),
                BuildButton("Offline", 3, OfflineBattle),
                BuildButton("Offline with bots", 4, OfflineBattleWithBots),
            ],
        };
        panel._inGame = new UIObject("InGame", Place.Fill) { Children = [BuildButton("Stop", 2, Stop)] }.Inactive();
        return new(nameof(UINetManager), Place.Fill)
        {
            Components = [new Canvas(), panel],
            Children = [Widgets.Shape(Boxes.Dark, Place.Centre(480, 660), panel._home, panel._inGame).Named("Panel")],
        };
    }

    /// <summary>A server on this machine, with this client connected to it.</summary>
    public static void StartLocalHost()
    {
        NetServer.Start(IPAddress.Loopback, port: 0);
        NetClient.Address = $"{IPAddress.Loopback}";
        NetClient.Port = NetServer.Port;
        NetClient.Start();
    }

    /// <summary>The battle server is a program of its own.</summary>
    public static void StartServer() => Log.Error("NOT COMPILED WITH SERVER DIRECTIVE");

    /// <summary>Does nothing: every battle needs a server.</summary>
    public static void OfflineBattle() { }

    /// <inheritdoc cref="OfflineBattle"/>
    public static void OfflineBattleWithBots() { }

    public static void Stop() => GameManager.Instance.StopNetworking();

    public void StartClient()
    {
        _home.Active = false;
        GameManager.Instance.StartAsClient();
        _inClientMode = true;
    }

    protected override void OnStart() => AudioManager.Instance.OnStart();

    protected override void OnStep()
    {
        NetServer.Poll();
        var isRunning = NetClient.IsConnected || NetServer.IsActive || _inClientMode;
        _home.Active = !isRunning;
        _inGame.Active = isRunning;
    }

    private static UIObject BuildButton(string name, int row, Action click) =>
        Widgets.Button(Caption.Plain(name), Place.Top(0, 36 + row * 120, 380, 96), click).Named(name);
}
