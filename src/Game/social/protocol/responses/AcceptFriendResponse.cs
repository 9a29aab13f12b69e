/*
 * Answers an accepted friendship with the friend's record, which is read behind the common fields
 * whatever success says.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public class AcceptFriendResponse : PlayerResponseBase
{
    public Friend Friend = new();

    public AcceptFriendResponse() => type = PlayerRequestTypes.AcceptFriend;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        Friend.ExchangeFields(archive);
    }
}
