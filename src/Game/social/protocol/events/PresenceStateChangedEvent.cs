namespace MonsterFive;

/// <summary>A friend came, left or began a battle. The counts are the receiver's, after the change.</summary>
public class PresenceStateChangedEvent : ServerEventBase
{
    public string PlayerId = "";
    public PlayerPresenceState PresenceState;
    public string DisplayName = "";
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ServerEventTypes.FriendPresenceStateChanged);
        writer.WriteText(PlayerId);
        writer.Write((byte)PresenceState);
        writer.WriteText(DisplayName);
        writer.Write(ConnectedFriendsCount);
        writer.Write(PendingFriendRequestsCount);
    }

    public override void Deserialize(BinaryReader reader)
    {
        PlayerId = reader.ReadString();
        PresenceState = (PlayerPresenceState)reader.ReadByte();
        DisplayName = reader.ReadString();
        ConnectedFriendsCount = reader.ReadInt16();
        PendingFriendRequestsCount = reader.ReadInt16();
    }
}
