/*
 * Lists the version check's outcomes; NO_SERVERS is 0, so a failed call's default response carries
 * it.
 */
namespace MonsterFive;

public enum ClientCheckVersionStatus
{
    NO_SERVERS,
    OK,
    OUTDATED,
    TOO_NEW,
    INCORRECT_REQUEST,
}
