namespace MonsterFive.Engine;

/// <summary>Why a battle connection ended; a planned end is no error.</summary>
public enum NetworkError
{
    None,
    UnknownHost,
    ConnectionFailed,
    ConnectionRejected,
    Timeout,
    Unreachable,
}
