namespace MonsterFive;

public class AcceptFriendResponse : PlayerResponseBase
{
    public Friend Friend = new();

    public AcceptFriendResponse() => type = PlayerRequestTypes.AcceptFriend;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        Friend.Serialize(writer);
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        Friend = Friend.Deserialize(reader);
    }
}
