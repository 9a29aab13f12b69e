/*
 * Carries the game's version to the matchmaker, which answers with a status.
 */
namespace MonsterFive;

public class ClientCheckVersionRequest
{
    public string clientVersion;
}
