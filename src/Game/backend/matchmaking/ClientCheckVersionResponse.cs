/*
 * Answers the version check; after a failed HTTP call it holds default values.
 */
namespace MonsterFive;

public struct ClientCheckVersionResponse
{
    public ClientCheckVersionStatus status;
    public int maxServerVersion;
}
