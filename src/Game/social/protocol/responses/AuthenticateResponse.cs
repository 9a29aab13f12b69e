using MonsterFive.Engine;

namespace MonsterFive;

public class AuthenticateResponse : PlayerResponseBase
{
    public DateTime ServerTime = Clock.UtcNow;
    public short ConnectedFriendsCount;
    public short PendingFriendRequestsCount;

    public AuthenticateResponse() => type = PlayerRequestTypes.Authenticate;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write(SocialWire.FormatDate(ServerTime));
        writer.Write(ConnectedFriendsCount);
        writer.Write(PendingFriendRequestsCount);
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        ServerTime = SocialWire.ParseDate(reader.ReadString());
        ConnectedFriendsCount = reader.ReadInt16();
        PendingFriendRequestsCount = reader.ReadInt16();
    }
}
