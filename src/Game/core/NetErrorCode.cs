namespace MonsterFive;

/// <summary>Why a connection or an online request failed. The names are part of text keys.</summary>
public enum NetErrorCode
{
    SUCCESS,
    FAILED_TO_CONNECT,
    CONNECTION_TIMEDOUT,
    MULTILOGIN,
    DATA_RETRIEVE_ERROR,
    MATCHMAKER_ERROR,
    DISCONNECTED_FROM_GAMESERVER,
    ONLINESERVICE_NET_ERROR,
    ONLINESERVICE_LOGIC_ERROR,
    OPPONENT_LEFT,
    DISCONNECTED_IN_BACKGROUND,
    UNKNOWN,
    /// <summary>The back end has no title with the id that the game was started for.</summary>
    UNKNOWN_TITLE,
}
