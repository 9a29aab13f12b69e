/*
 * Raised with a NetErrorCode through GameEvents.ConnectionQualityChanged; AlertAndRestart sends
 * NO_CONNECTION.
 */
namespace MonsterFive;

public enum ConnectionQuality
{
    GOOD,
    UNRELIABLE,
    NO_CONNECTION,
}
