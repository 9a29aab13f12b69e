using System.Buffers.Binary;

namespace MonsterFive.Engine;

/// <summary>The message types that the network layer uses itself. The game numbers its own from 100.</summary>
internal static class NetMessage
{
    public const ushort RemoteCall = 2;
    public const ushort Command = 5;
    public const ushort Spawn = 11;
    public const ushort Destroy = 12;
    public const ushort Update = 13;

    /// <summary>A mark of the <see cref="Pace"/>, and its answer. It has no payload.</summary>
    public const ushort PaceMark = 14;

    /// <summary>Payload length and type, in front of every message.</summary>
    public const int HeaderBytes = 4;

    /// <summary>The least that the library puts into each datagram of a long message.</summary>
    private const int PartBytes = 1000;

    /// <summary>
    /// The most datagrams that a message with a payload of this length may take. The library makes room for as many as the first one
    /// announces.
    /// </summary>
    public static ushort CountParts(int payloadBytes) => (ushort)((payloadBytes + HeaderBytes) / PartBytes + 1);

    /// <summary>Makes a packet of one message in the writer's buffer.</summary>
    public static ReadOnlySpan<byte> Write<T>(PacketWriter writer, ushort type, T content, Action<PacketWriter, T> write)
    {
        writer.Clear();
        var start = writer.BeginMessage(type);
        write(writer, content);
        writer.EndMessage(start);
        return writer.Written;
    }

    /// <summary>Checks a packet, which holds exactly one message. Its payload begins at <see cref="HeaderBytes"/>.</summary>
    public static bool TryReadType(ReadOnlySpan<byte> packet, out ushort type)
    {
        type = 0;
        if (packet.Length < HeaderBytes || BinaryPrimitives.ReadUInt16LittleEndian(packet) != packet.Length - HeaderBytes)
            return false;
        type = BinaryPrimitives.ReadUInt16LittleEndian(packet[sizeof(ushort)..]);
        return true;
    }
}
