/*
 * Carries a file for a problem report, written under the last part of FileName.
 */
namespace MonsterFive.Engine;

public sealed record ReportAttachment(string Name, string FileName, string ContentType, byte[] Data);
