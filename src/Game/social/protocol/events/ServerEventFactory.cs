/*
 * Picks an event's class by its type byte and lets the new record read its own fields.
 * SocialClient.ReadMessage calls it behind the message type byte and skips the event on null.
 */
namespace MonsterFive;

public static class ServerEventFactory
{
    /// <summary>Reads an event from its type byte on. Null for an unknown type or a damaged record.</summary>
    public static ServerEventBase? Create(BinaryReader reader)
    {
        try
        {
            // A message that ends before this byte throws EndOfStreamException, an IOException,
            // and so gives null. Exceptions other than IOException and FormatException reach the
            // caller.
            var serverEvent = CreateEmpty((ServerEventTypes)reader.ReadByte());
            serverEvent?.Deserialize(reader);
            return serverEvent;
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            return null;
        }
    }

    private static ServerEventBase? CreateEmpty(ServerEventTypes type) => type switch
    {
        ServerEventTypes.FriendshipRequestReceived => new FriendshipRequestReceivedEvent(),
        ServerEventTypes.FriendshipRequestAccepted => new FriendshipRequestAcceptedEvent(),
        ServerEventTypes.FriendPresenceStateChanged => new PresenceStateChangedEvent(),
        ServerEventTypes.InvitationUpdated => new InvitationUpdatedEvent(),
        ServerEventTypes.Disconnect => new DisconnectionEvent(),
        ServerEventTypes.FriendRemovedEvent => new FriendRemovedEvent(),
        _ => null,
    };
}
