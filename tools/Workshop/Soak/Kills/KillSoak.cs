using System.Diagnostics;

namespace MonsterFive.Workshop;

/// <summary>
/// "./game soak kills KILLS [CLIENTS]": kills a game at random moments of each activity in turn, and starts it again on the same data
/// folder. Its servers are left to themselves, as after a crash. Each client has a folder of its own and takes its share of the kills.
/// "./game soak kills tutorial" kills a new player's game once in each step of the tutorial.
/// </summary>
public sealed class KillSoak
{
    private static readonly Activity[] Activities = [.. Enum.GetValues<Activity>().Where(activity => activity != Activity.Tutorial)];

    /// <summary>The next start comes at once or a little later, so it meets servers that run, that are ending, and that are gone.</summary>
    private static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(3);

    private static readonly TimeSpan ExitTimeout = TimeSpan.FromSeconds(60);

    private readonly string _folder = Directory.CreateTempSubdirectory("monster-five-kills-").FullName;
    private readonly Action<string> _log;
    private readonly string[] _serverOptions;

    /// <summary>As last measured.</summary>
    private TimeSpan _launchTime = TimeSpan.FromSeconds(3);
    private int _errors;

    private KillSoak(Action<string> log, params string[] serverOptions)
    {
        _log = log;
        _serverOptions = serverOptions;
    }

    /// <returns>The program's exit code: 0 if nothing went wrong.</returns>
    public static int Run(string[] args)
    {
        if (Soak.ReadCounts(args) is not var (kills, clients))
            return 1;
        var time = Stopwatch.StartNew();
        var plan = Enumerable.Range(0, kills).Select(number => Activities[number % Activities.Length]).ToArray();
        var shares = plan.Chunk((kills + clients - 1) / clients);
        var runs = shares.Select(Start).ToArray();
        var errors = runs.Sum(run => run.Result);
        var counts = plan.CountBy(activity => activity).Select(count => $"{count.Key} {count.Value}");
        Console.WriteLine("Killed in: " + string.Join(", ", counts));
        Console.WriteLine($"It took {time.Elapsed.TotalSeconds:0} s");
        Console.WriteLine($"{kills} kills, {errors} errors");
        return errors == 0 ? 0 : 1;

        static Task<int> Start(Activity[] share) =>
            Task.Factory.StartNew(() => Play(share, Console.Error.WriteLine), TaskCreationOptions.LongRunning);
    }

    /// <inheritdoc cref="Run"/>
    public static int RunTutorial()
    {
        var time = Stopwatch.StartNew();
        var soak = new KillSoak(Console.Error.WriteLine);
        var steps = TutorialSteps.All.Count;
        for (var step = 0; step < steps; step++)
            soak.StartAndKill(Activity.Tutorial, soak.GetDuration(Activity.Tutorial) * Random.Shared.NextDouble(), step);
        // One more game plays to the end.
        soak.StartAndKill(Activity.Tutorial, TimeSpan.Zero, UserData.TutorialFinished);
        soak.CleanUp();
        Console.WriteLine($"It took {time.Elapsed.TotalSeconds:0} s");
        Console.WriteLine($"{steps} kills, {soak._errors} errors");
        return soak._errors == 0 ? 0 : 1;
    }

    /// <param name="log">Takes the text of every error, on a worker thread.</param>
    /// <returns>How many errors the games and their servers have logged: a loss is one, and so is a start that gets stuck.</returns>
    internal static int Play(IEnumerable<Activity> plan, Action<string> log, params string[] serverOptions)
    {
        var soak = new KillSoak(log, serverOptions);
        foreach (var activity in plan)
        {
            soak.StartAndKill(activity, soak.GetDuration(activity) * Random.Shared.NextDouble());
            Thread.Sleep(LongestPause * Math.Pow(Random.Shared.NextDouble(), 3));
        }
        // One more game checks what the last kill has left.
        soak.StartAndKill(Activity.Menu, TimeSpan.Zero);
        soak.CleanUp();
        return soak._errors;
    }

    /// <summary>Real time.</summary>
    private TimeSpan GetDuration(Activity activity) => activity switch
    {
        Activity.Launch => _launchTime,
        Activity.Battle => TimeSpan.FromSeconds(120.0 / KilledGame.Speed),
        Activity.Tutorial => TimeSpan.FromSeconds(12.0 / KilledGame.Speed),
        _ => TimeSpan.FromSeconds(25.0 / KilledGame.Speed),
    };

    private void StartAndKill(Activity activity, TimeSpan delay, int tutorialStep = 0)
    {
        var time = Stopwatch.StartNew();
        using var game = KilledGame.Start(_folder, activity, tutorialStep, _serverOptions, line => Report(activity, line));
        if (game.FirstLine.Result == null)
            Report(activity, "The game has ended before it got there");
        else if (activity == Activity.Menu)
            _launchTime = time.Elapsed;
        Thread.Sleep(delay);
        game.Kill();
    }

    /// <summary>The further lines of an exception are indented.</summary>
    private void Report(Activity activity, string line)
    {
        _log($"{activity}: {line}");
        if (!line.StartsWith(' '))
            Interlocked.Increment(ref _errors);
    }

    /// <summary>The store's write-ahead log goes when the last servers have closed it.</summary>
    private void CleanUp()
    {
        if (SpinWait.SpinUntil(() => !File.Exists(KilledGame.GetStorePath(_folder) + "-wal"), ExitTimeout))
            Directory.Delete(_folder, recursive: true);
        else
            Report(Activity.Menu, "The servers outlive their game");
    }
}
