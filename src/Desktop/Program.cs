using MonsterFive.Desktop;
using MonsterFive.Engine;

try
{
    return PlayCommand.Run(args);
}
catch (WindowException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
