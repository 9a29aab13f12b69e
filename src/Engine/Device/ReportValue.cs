/*
 * Pairs a name with a text for a report's dimensions, fields and device metadata.
 */
namespace MonsterFive.Engine;

public sealed record ReportValue(string Name, string Value);
