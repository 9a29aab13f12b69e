using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A friend came, left or began a battle. The counts are the receiver's, after the change.</summary>
public class PresenceStateChangedEvent() : ServerEventBase(ServerEventTypes.FriendPresenceStateChanged)
{
    public string PlayerId = "";
    public PlayerPresenceState PresenceState;
    public string DisplayName = "";
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    protected override void ExchangeFields(IArchive archive)
    {
        archive.Text(ref PlayerId);
        archive.Enum(ref PresenceState);
        archive.Text(ref DisplayName);
        archive.Short(ref ConnectedFriendsCount);
        archive.Short(ref PendingFriendRequestsCount);
    }
}
