/*
 * Tells whether the battle still runs; valid is false if the HTTP call fails.
 */
namespace MonsterFive;

public struct ClientValidateRoomResponse
{
    public bool valid;
}
