/*
 * Answers a challenge with its invitation, whose fields follow the common ones even when success
 * is false.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public class ChallengeResponse : PlayerResponseBase
{
    public Invitation invitation = new();

    public ChallengeResponse() => type = PlayerRequestTypes.Challenge;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        invitation.ExchangeFields(archive);
    }
}
