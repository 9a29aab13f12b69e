namespace MonsterFive;

/// <summary>The answer of a login.</summary>
public delegate void AuthResponseHandler(bool success, string? sessionTicket);
