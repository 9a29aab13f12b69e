namespace MonsterFive;

/// <summary>A friendship cannot be confirmed in the local model.</summary>
public class AcceptFriendException(string? message = null, Exception? inner = null) : Exception(message, inner);
