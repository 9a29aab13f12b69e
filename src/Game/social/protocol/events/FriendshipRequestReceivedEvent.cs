/*
 * Carries the friend but no counts, so SocialClient makes no SetCounts call for it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Another player asks for friendship.</summary>
public class FriendshipRequestReceivedEvent() : ServerEventBase(ServerEventTypes.FriendshipRequestReceived)
{
    public Friend friend = new();

    protected override void ExchangeFields(IArchive archive) => friend.ExchangeFields(archive);
}
