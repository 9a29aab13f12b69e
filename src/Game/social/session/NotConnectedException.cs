namespace MonsterFive;

/// <summary>A social request will get no answer: there was no session, it ended meanwhile, or the answer was unreadable.</summary>
public class NotConnectedException : Exception;
