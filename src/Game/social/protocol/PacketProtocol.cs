using System.Buffers.Binary;
using System.Net;

namespace MonsterFive;

/// <summary>The framing of the social connection: a signed 16-bit length, then the payload. An instance reads one byte stream.</summary>
/// <param name="maxMessageSize">The longest payload that is accepted; 0 or less for no bound.</param>
public sealed class PacketProtocol(int maxMessageSize)
{
    private const int PrefixSize = sizeof(short);

    private readonly byte[] _lengthBuffer = new byte[PrefixSize];

    /// <summary>Null while a length is being read.</summary>
    private byte[]? _dataBuffer;
    private int _bytesReceived;

    /// <summary>Gets each complete payload, on the thread that brought its last byte.</summary>
    public Action<byte[]>? MessageArrived { get; set; }

    /// <summary>Throws for a message that is too long for the prefix.</summary>
    public static byte[] WrapMessage(byte[] message)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(message.Length, short.MaxValue);
        var frame = new byte[PrefixSize + message.Length];
        BinaryPrimitives.WriteInt16LittleEndian(frame, (short)message.Length);
        message.CopyTo(frame, PrefixSize);
        return frame;
    }

    /// <summary>Two empty frames.</summary>
    public static byte[] WrapKeepaliveMessage() => new byte[2 * PrefixSize];

    public void DataReceived(byte[] data) => DataReceived(data, 0, data.Length);

    /// <summary>
    /// Throws a <see cref="ProtocolViolationException"/> for a bad length, after which the stream cannot be read any further.
    /// </summary>
    public void DataReceived(byte[] data, int offset, int size)
    {
        var rest = data.AsSpan(offset, size);
        while (!rest.IsEmpty)
        {
            var buffer = _dataBuffer ?? _lengthBuffer;
            var count = Math.Min(buffer.Length - _bytesReceived, rest.Length);
            rest[..count].CopyTo(buffer.AsSpan(_bytesReceived));
            rest = rest[count..];
            _bytesReceived += count;
            if (_bytesReceived < buffer.Length)
                return;
            _bytesReceived = 0;
            if (_dataBuffer == null)
                BeginPayload();
            else
                Deliver(_dataBuffer);
        }
    }

    private void BeginPayload()
    {
        var length = BinaryPrimitives.ReadInt16LittleEndian(_lengthBuffer);
        if (length < 0)
            throw new ProtocolViolationException("Message length is less than zero");
        if (maxMessageSize > 0 && length > maxMessageSize)
            throw new ProtocolViolationException($"Message length {length} is larger than maximum message size {maxMessageSize}");
        if (length == 0)
            Deliver([]);
        else
            _dataBuffer = new byte[length];
    }

    private void Deliver(byte[] payload)
    {
        _dataBuffer = null;
        MessageArrived?.Invoke(payload);
    }
}
