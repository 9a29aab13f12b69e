namespace MonsterFive;

public class ChallengeResponse : PlayerResponseBase
{
    public Invitation invitation = new();

    public ChallengeResponse() => type = PlayerRequestTypes.Challenge;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        invitation.Serialize(writer);
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        invitation = Invitation.Deserialize(reader);
    }
}
