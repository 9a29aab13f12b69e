using MonsterFive.Desktop;
using MonsterFive.Engine;

try
{
    return PlayCommand.Run(args);
}
catch (WindowException exception)
{
    StartFailure.Show(exception.Message);
    return 1;
}
