using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server is about to close the connection.</summary>
public class DisconnectionEvent() : ServerEventBase(ServerEventTypes.Disconnect)
{
    public DisconnectReason reason;

    protected override void ExchangeFields(IArchive archive) => archive.Enum(ref reason);
}
