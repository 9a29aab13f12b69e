namespace MonsterFive;

/// <summary>A social request got no answer: there was no session, it ended meanwhile, or the answer was unreadable or too late.</summary>
public class NotConnectedException : Exception;
