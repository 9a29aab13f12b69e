namespace MonsterFive.LocalServers;

/// <summary>A request lacks a member, or one is of the wrong kind.</summary>
public sealed class BadArgumentException(string message) : Exception(message);
