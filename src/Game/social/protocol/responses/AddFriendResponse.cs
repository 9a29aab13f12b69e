/*
 * Answers a friend request with a code that says which side's list is full.
 */
using MonsterFive.Engine;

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

    /// <summary>
    /// Starts at Ok, whatever success holds, so a refusal has to set both.
    /// </summary>
    public ErrorCodes ErrorCode;

    public AddFriendResponse() => type = PlayerRequestTypes.AddFriend;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Enum(ref ErrorCode);
    }
}
