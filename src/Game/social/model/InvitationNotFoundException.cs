namespace MonsterFive;

/// <summary>The local model holds no invitation with the given id.</summary>
public class InvitationNotFoundException(string? message = null, Exception? inner = null) : Exception(message, inner);
