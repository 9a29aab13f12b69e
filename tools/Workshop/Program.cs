/*
 * Runs one workshop command and returns its result as the exit code. The leading words choose the
 * command, and mostly it receives just the arguments after them. Unknown or missing arguments
 * print the usage and give 1, as does a WindowException, whose message replaces a stack trace.
 */
using MonsterFive.Engine;
using MonsterFive.Workshop;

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
    // Needs a first argument of at least two characters, both dashes; empty arguments do not
    // match. The task is not awaited, so the switch below runs at once.
    if (args is [['-', '-', ..], ..])
        WorkshopProcess.EndWithStarter().Forget();
    switch (args)
    {
        case ["gallery", ..]:
            return GalleryCommand.Run(args[1..]);
        case ["bench", ..]:
            return BenchCommand.Run(args[1..]);
        case ["listen", ..]:
            return ListenCommand.Run(args[1..]);
        case ["soak", "kills", "tutorial"]:
            return KillSoak.RunTutorial();
        case ["soak", "kills", ..]:
            return KillSoak.Run(args[2..]);
        case ["soak", "chance", ..]:
            return ChanceCommand.Run(args[2..]);
        // Comes after the narrower soak patterns, since it matches their arguments too.
        case ["soak", ..]:
            return Soak.Run(args[1..]);

        // A bench or a soak starts these as processes of their own.
        case [BenchProcess.Option, var name]:
            return BenchProcess.Run(name);
        case [LaunchBench.ClientOption, ..]:
            return LaunchBench.RunClient(args[1..]);
        case [KilledGame.Option, ..]:
            return KilledGame.Run(args[1..]);
        case [ChanceCommand.GameOption, ..]:
            return ChanceCommand.RunGame(args[1..]);
        case [SoakClient.Option, ..]:
            return SoakClient.Run(args[1..]);
        default:
            Console.Error.WriteLine("usage: ./game gallery | bench | listen | soak");
            return 1;
    }
}
