namespace MonsterFive;

/// <summary>An invitation arrived, or the other side ended it.</summary>
public class InvitationUpdatedEvent : ServerEventBase
{
    public Invitation invitation = new();
    public short TotalPending;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ServerEventTypes.InvitationUpdated);
        invitation.Serialize(writer);
        writer.Write(TotalPending);
    }

    public override void Deserialize(BinaryReader reader)
    {
        invitation = Invitation.Deserialize(reader);
        TotalPending = reader.ReadInt16();
    }
}
