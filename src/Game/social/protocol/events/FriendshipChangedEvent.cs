/*
 * Gives the start and the end of a friendship one body; the subclasses differ in the type byte,
 * from which ServerEventFactory picks the class again.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A friendship began or ended. The counts are the receiver's, after the change.</summary>
public abstract class FriendshipChangedEvent(ServerEventTypes type) : ServerEventBase(type)
{
    public Friend Friend = new();
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    protected override void ExchangeFields(IArchive archive)
    {
        // The friend's fields must stay ahead of the counts, as position alone tells them apart.
        Friend.ExchangeFields(archive);
        archive.Short(ref ConnectedFriendsCount);
        archive.Short(ref PendingFriendRequestsCount);
    }
}

public class FriendshipRequestAcceptedEvent() : FriendshipChangedEvent(ServerEventTypes.FriendshipRequestAccepted);

public class FriendRemovedEvent() : FriendshipChangedEvent(ServerEventTypes.FriendRemovedEvent);
