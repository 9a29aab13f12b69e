using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for an orb.</summary>
public class BaseOrbBuffMessage(BaseOrbBuff.MessageType type) : BuffMessageBase
{
    public BaseOrbBuff.MessageType messageType = type;

    public BaseOrbBuffMessage() : this(default)
    {
    }

    /// <summary>Leaves the reader where it was.</summary>
    public static BaseOrbBuff.MessageType PeekType(PacketReader reader)
    {
        var start = reader.Position;
        var head = reader.Read<BaseOrbBuffMessage>();
        reader.Position = start;
        return head.messageType;
    }

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Enum(ref messageType);
    }
}

/// <summary>Asks for the orb's impact effect where it is.</summary>
public sealed class PlayImpactMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.PLAY_IMPACT);
