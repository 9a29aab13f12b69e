using System.Globalization;

namespace MonsterFive;

/// <summary>One player's offer to another to fight, or to form a party.</summary>
public class Invitation
{
    public enum Type : byte
    {
        PartyInvitation,
        ChallengeRequest,
    }

    public enum InvitationStates : byte
    {
        Pending,
        Accepting,
        Accepted,
        Declined,
        Cancelled,
    }

    public Invitation() { }

    /// <summary>A new pending invitation with a random id.</summary>
    public Invitation(string senderPlayerId, string receiverPlayerId, Type type)
    {
        SenderPlayerId = senderPlayerId;
        ReceiverPlayerId = receiverPlayerId;
        InviteType = type;
        Id = Random.Shared.Next(int.MinValue, int.MaxValue).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Raised by <see cref="SetState"/>, also when the state stays the same.</summary>
    public event Action<InvitationStates>? StateChangedEvent;

    public InvitationStates State { get; set; }

    public Type InviteType { get; set; }

    public string Id { get; set; } = "";

    public string SenderPlayerId { get; set; } = "";

    public string SenderPlayerName { get; set; } = "";

    public string ReceiverPlayerId { get; set; } = "";

    public static Invitation Deserialize(BinaryReader reader) => new()
    {
        InviteType = (Type)reader.ReadByte(),
        Id = reader.ReadString(),
        SenderPlayerName = reader.ReadString(),
        SenderPlayerId = reader.ReadString(),
        ReceiverPlayerId = reader.ReadString(),
        State = (InvitationStates)reader.ReadByte(),
    };

    public virtual void Serialize(BinaryWriter writer)
    {
        writer.Write((byte)InviteType);
        writer.WriteText(Id);
        writer.WriteText(SenderPlayerName);
        writer.WriteText(SenderPlayerId);
        writer.WriteText(ReceiverPlayerId);
        writer.Write((byte)State);
    }

    public void SetState(InvitationStates state)
    {
        State = state;
        StateChangedEvent?.Invoke(state);
    }
}
