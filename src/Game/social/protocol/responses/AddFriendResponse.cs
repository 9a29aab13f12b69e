namespace MonsterFive;

public class AddFriendResponse : PlayerResponseBase
{
    public enum ErrorCodes : byte
    {
        Ok,
        PlayerMaxFriends,
        FriendMaxFriends,
        Unknown,
    }

    public ErrorCodes ErrorCode;

    public AddFriendResponse() => type = PlayerRequestTypes.AddFriend;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ErrorCode);
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        ErrorCode = (ErrorCodes)reader.ReadByte();
    }
}
