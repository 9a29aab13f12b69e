namespace MonsterFive;

/// <summary>A friendship began or ended. The counts are the receiver's, after the change.</summary>
public abstract class FriendshipChangedEvent(ServerEventTypes type) : ServerEventBase
{
    public Friend Friend = new();
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)type);
        Friend.Serialize(writer);
        writer.Write(ConnectedFriendsCount);
        writer.Write(PendingFriendRequestsCount);
    }

    public override void Deserialize(BinaryReader reader)
    {
        Friend = Friend.Deserialize(reader);
        ConnectedFriendsCount = reader.ReadInt16();
        PendingFriendRequestsCount = reader.ReadInt16();
    }
}

public class FriendshipRequestAcceptedEvent() : FriendshipChangedEvent(ServerEventTypes.FriendshipRequestAccepted);

public class FriendRemovedEvent() : FriendshipChangedEvent(ServerEventTypes.FriendRemovedEvent);
