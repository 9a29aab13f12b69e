using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An invitation arrived, or the other side ended it.</summary>
public class InvitationUpdatedEvent() : ServerEventBase(ServerEventTypes.InvitationUpdated)
{
    public Invitation invitation = new();
    public short TotalPending;

    protected override void ExchangeFields(IArchive archive)
    {
        invitation.ExchangeFields(archive);
        archive.Short(ref TotalPending);
    }
}
