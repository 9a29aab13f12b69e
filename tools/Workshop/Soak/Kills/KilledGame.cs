using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// A game without a window that starts its servers as a player's does, and is going to be killed. It compares its player with what
/// the game before it had shown, prints a line when its activity begins, and notes all that it shows itself.
/// </summary>
public sealed class KilledGame
{
    /// <summary>Starts the program as such a game.</summary>
    public const string Option = "--to-be-killed";

    /// <summary>How many times faster than real time.</summary>
    internal const int Speed = 20;

    private readonly FastForward _frames = new(Speed);
    private readonly TextWriter _output = HeadlessClient.SilenceLog();
    private readonly HeadlessClient _client;
    private readonly Journal _journal;
    private readonly string[] _serverOptions;

    private KilledGame(string folder, string[] serverOptions)
    {
        _serverOptions = serverOptions;
        _client = new(RunFrame, Speed);
        _journal = new(Path.Combine(folder, "shown.json"));
    }

    private static int TutorialProgress => GameManager.Instance.UserData.tutorialProgress;

    /// <param name="args">The data folder, the activity, the tutorial's step in which the kill is to come, and any options for the
    /// servers.</param>
    /// <returns>The program's exit code, if nobody has killed it.</returns>
    public static int Run(string[] args)
    {
        Files.DataFolder = Path.Combine(args[0], "client");
        try
        {
            var game = new KilledGame(args[0], serverOptions: args[3..]);
            var activity = Enum.Parse<Activity>(args[1]);
            if (activity == Activity.Tutorial)
                game.PlayTutorial(args[0], int.Parse(args[2], CultureInfo.InvariantCulture));
            else
                game.Play(args[0], activity);
            return 0;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return 1;
        }
    }

    internal static ChildProgram Start(string folder, Activity activity, int tutorialStep, string[] serverOptions, Action<string> log) =>
        WorkshopProcess.Start(Option, [folder, $"{activity}", $"{tutorialStep}", .. serverOptions], log);

    internal static string GetStorePath(string folder) => Path.Combine(GetServersFolder(folder), "players.db");

    private static string GetServersFolder(string folder) => Path.Combine(folder, "servers");

    private ServerLauncher StartServers(string folder, string startProgress) =>
        new(
            ServerPorts.Read("any"),
            GetServersFolder(folder),
            ["--speed", $"{Speed}", "--start-progress", startProgress, .. _serverOptions]);

    /// <summary>Plays up to a step and through it, and no further. The game before it was killed in the step before.</summary>
    private void PlayTutorial(string folder, int step)
    {
        using var servers = StartServers(folder, startProgress: "0");
        HeadlessClient.StartProcess();
        _client.Launch();
        var formerStep = Math.Min(step, TutorialSteps.All.Count) - 1;
        if (TutorialProgress < formerStep)
            Log.Error("Lost: the tutorial was at step {0}, and is at {1}", formerStep, TutorialProgress);

        var player = new TutorialPlayer(_client.Driver);
        player.PlayUntil(() => TutorialProgress >= step);
        Begin();
        player.PlayUntil(() => TutorialProgress > step || TutorialPlayer.IsTutorialOver);
        _client.Driver.Wait(_client.Driver.Timeout);
    }

    private void Play(string folder, Activity activity)
    {
        if (activity == Activity.Launch)
            Begin();
        using var servers = StartServers(folder, NewPlayers.TutorialDone);
        HeadlessClient.StartProcess();
        _client.Launch();
        _journal.CheckAndContinue();
        if (HeadlessClient.HasBattleBegun)
        {
            _client.Fight();
            _client.LeaveBattle();
        }
        var errands = new Errands(_client);
        errands.ReachHome();
        if (activity != Activity.Launch)
            Do(activity, errands, GetStorePath(folder));
        _client.Driver.Wait(_client.Driver.Timeout);
    }

    private void Do(Activity activity, Errands errands, string storePath)
    {
        if (activity is Activity.Chests or Activity.Eggs or Activity.Shop or Activity.Editor)
        {
            Supplies.Refill(storePath);
            _client.Restart();
            errands.ReachHome();
        }
        if (activity == Activity.Result)
        {
            _client.Search();
            _client.Fight(atEnd: Begin);
            _client.LeaveBattle();
            return;
        }
        Begin();
        switch (activity)
        {
            case Activity.Menu:
                errands.VisitPages();
                break;
            case Activity.Battle:
                _client.PlayRound();
                break;
            case Activity.Chests:
                errands.OpenChests();
                break;
            case Activity.Eggs:
                errands.HatchEggs();
                break;
            case Activity.Shop:
                errands.GoShopping();
                break;
            case Activity.Editor:
                errands.EditTeam();
                break;
        }
    }

    /// <summary>From here on the game may be killed.</summary>
    private void Begin() => _output.WriteLine("begun");

    private void RunFrame()
    {
        _frames.Step();
        _journal.Note();
    }
}
