namespace MonsterFive;

/// <summary>What kind of failure stopped the client. Together with a <see cref="NetErrorCode"/> it chooses the alert.</summary>
public enum GameStatusCode
{
    OK,
    AUTH_ERROR,
    DATA_ERROR,
    NETWORK_ERROR,
    NO_SERVERS_ERROR,
    OUTDATED_ERROR,
    TOO_NEW_ERROR,
    ASSETS_ERROR,
    SYSTEM_UPDATING_ERROR,
}
