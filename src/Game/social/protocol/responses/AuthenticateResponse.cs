/*
 * Answers the login with the server's time and the player's friend counts.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public class AuthenticateResponse : PlayerResponseBase
{
    public DateTime ServerTime = Clock.UtcNow;
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    public AuthenticateResponse() => type = PlayerRequestTypes.Authenticate;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        // Overwrites the start value when reading. Text that is no date throws, and ReadResponse
        // then reports the request as lost.
        archive.Date(ref ServerTime);
        archive.Short(ref ConnectedFriendsCount);
        archive.Short(ref PendingFriendRequestsCount);
    }
}
