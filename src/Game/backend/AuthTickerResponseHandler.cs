namespace MonsterFive;

/// <summary>The answer of the check of a session ticket.</summary>
public delegate void AuthTickerResponseHandler(bool success, OnlinePlayerInfo? playerInfo);
