using MonsterFive.Desktop;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// "./game listen": a game plays by itself at its real speed and with sound, so that this can be recorded. It prints when each part
/// begins and each sound is heard. Nothing is drawn unless "drawn" is given, since a machine without a graphics card could not keep up.
/// </summary>
public static class ListenCommand
{
    private static readonly TimeSpan DeviceTimeout = TimeSpan.FromSeconds(5);

    /// <returns>The program's exit code.</returns>
    public static int Run(string[] args)
    {
        var output = HeadlessClient.SilenceLog();
        using var scratch = new ScratchFolder();
        using var servers = new ScratchServers(["--only-bots", "true"]);
        Action runFrame = new FastForward(1).Step;
        if (args is ["drawn"])
        {
            GameWindow.Open();
            runFrame = RunDrawnFrame;
        }
        else
        {
            HeadlessClient.StartProcess();
            AudioOutput.Open();
        }
        if (!SpinWait.SpinUntil(static () => AudioOutput.HasDevice, DeviceTimeout))
        {
            Console.Error.WriteLine("There is no sound device");
            return 1;
        }
        servers.Ports.ConfigureClient();
        GameTables.Load();
        servers.Change(SoundTour.CreateAccount);

        var heard = new HeardSounds(output);
        using var client = new HeadlessClient(RunFrame, speed: 1);
        new SoundTour(client, heard.BeginPart).Play();
        heard.WriteMissing();
        AudioOutput.Close();
        Window.Close();
        return 0;

        void RunFrame()
        {
            runFrame();
            heard.Listen();
        }
    }

    private static void RunDrawnFrame()
    {
        Window.Poll();
        Frame.Run();
        Window.Present();
    }
}
