/*
 * Grades log lines; Log.Passes compares the values, so their order counts.
 */
namespace MonsterFive.Engine;

public enum LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}
