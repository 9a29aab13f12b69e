namespace MonsterFive.LocalServers;

/// <summary>Ends a call of the back end with an error that the game knows by its number.</summary>
public sealed class CallRefusedException(OnlineServiceErrorCode error, string message) : Exception(message)
{
    /// <summary>The enumeration has no name for this error, since no screen treats it by itself.</summary>
    public const OnlineServiceErrorCode NotAuthenticated = (OnlineServiceErrorCode)PlayFabError.NotAuthenticated;

    public OnlineServiceErrorCode Error => error;
}
