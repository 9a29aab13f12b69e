namespace MonsterFive.LocalServers;

/// <summary>A request lacks a member, or one is of the wrong kind.</summary>
public sealed class ArgumentFault(string message) : Exception(message);
