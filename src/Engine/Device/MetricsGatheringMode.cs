/*
 * Decides whether ProblemReports.Step measures frame times, which it does only under Automatic.
 */
namespace MonsterFive.Engine;

public enum MetricsGatheringMode
{
    Automatic,
    Manual,
    Disabled,
}
