/*
 * Holds who invites whom, to what, and how far the offer has got. A sender builds one with the
 * three-argument constructor; Deserialize fills an empty one from a stream. Serialize and
 * Deserialize share ExchangeFields, so both directions follow the same layout. Later changes go
 * through SetState, which tells subscribers.
 */
using System.Globalization;
using MonsterFive.Engine;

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
        /// <summary>
        /// The zero value, so a new invitation is pending without setting State.
        /// </summary>
        Pending,
        Accepting,
        Accepted,
        Declined,
        Cancelled,
    }

    public InvitationStates State;
    public Type InviteType;
    public string Id = "";
    public string SenderPlayerId = "";
    public string SenderPlayerName = "";
    public string ReceiverPlayerId = "";

    public Invitation() { }

    /// <summary>A new pending invitation with a random id.</summary>
    public Invitation(string senderPlayerId, string receiverPlayerId, Type type)
    {
        SenderPlayerId = senderPlayerId;
        ReceiverPlayerId = receiverPlayerId;
        InviteType = type;
        // May be negative. The invariant culture keeps the minus sign the same on every machine,
        // as the id is compared as text.
        Id = Random.Shared.Next(int.MinValue, int.MaxValue).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Raised by <see cref="SetState"/>, also when the state stays the same.</summary>
    public event Action<InvitationStates>? StateChangedEvent;

    public static Invitation Deserialize(BinaryReader reader)
    {
        var invitation = new Invitation();
        invitation.ExchangeFields(new SocialReader(reader));
        return invitation;
    }

    public void Serialize(BinaryWriter writer) => ExchangeFields(new SocialWriter(writer));

    /// <summary>
    /// The order of the calls is the binary layout. A change here alters reading and writing
    /// together, and data written in the earlier order no longer reads correctly.
    /// </summary>
    public void ExchangeFields(IArchive archive)
    {
        archive.Enum(ref InviteType);
        archive.Text(ref Id);
        archive.Text(ref SenderPlayerName);
        archive.Text(ref SenderPlayerId);
        archive.Text(ref ReceiverPlayerId);
        // Written straight into the field, so reading an invitation raises no StateChangedEvent.
        archive.Enum(ref State);
    }

    public void SetState(InvitationStates state)
    {
        // Set before the event, so that handlers who look at State see the new value.
        State = state;
        StateChangedEvent?.Invoke(state);
    }
}
