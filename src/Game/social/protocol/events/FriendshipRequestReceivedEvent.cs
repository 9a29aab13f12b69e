namespace MonsterFive;

/// <summary>Another player asks for friendship.</summary>
public class FriendshipRequestReceivedEvent : ServerEventBase
{
    public Friend friend = new();

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ServerEventTypes.FriendshipRequestReceived);
        friend.Serialize(writer);
    }

    public override void Deserialize(BinaryReader reader) => friend = Friend.Deserialize(reader);
}
