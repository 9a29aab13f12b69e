/*
 * Encodes fields one after another into a byte array that it owns and enlarges on demand. Writes
 * reserve their bytes through Take, which advances Length, and then fill them. The explicit
 * archive methods forward to the same writes, so a record's ExchangeFields produces what
 * PacketReader consumes in the same order. A framed message is BeginMessage, the payload's writes,
 * then EndMessage, which goes back to fill in the length.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>Writes the battle connection's encodings into a buffer that grows. Keep one and <see cref="Clear"/> it.</summary>
public sealed class PacketWriter(int capacity = 256) : IPacketArchive
{
    /// <summary>
    /// Stricter than the two-byte length prefix, which could hold 65535.
    /// </summary>
    public const int MaxStringBytes = 32767;
    public const int MaxArrayBytes = 65535;

    private byte[] _buffer = new byte[Math.Max(capacity, 16)];

    public int Length { get; private set; }

    /// <summary>What was written, valid until the next write.</summary>
    public ReadOnlySpan<byte> Written => _buffer.AsSpan(0, Length);

    bool IArchive.IsReading => false;

    public void Clear() => Length = 0;

    public byte[] ToArray() => Written.ToArray();

    public void WriteByte(byte value) => Take(1)[0] = value;

    /// <summary>One byte, 1 or 0.</summary>
    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);

    public void WriteUShort(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void WriteInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void WriteFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void WriteVector3(Vector3 value)
    {
        WriteFloat(value.X);
        WriteFloat(value.Y);
        WriteFloat(value.Z);
    }

    /// <summary>A variable-length integer of one to five bytes, fewer for small values. Object ids are written like this too.</summary>
    public void WritePacked(uint value)
    {
        // Each form begins where the shorter one ends. The limits and offsets must match
        // ReadPackedUInt, or the value and all that follows it are misread.
        switch (value)
        {
            case <= 240:
                WriteByte((byte)value);
                break;
            case <= 2287:
                value -= 240;
                // 0 to 2047 is left, so the first byte is 241 to 248. For 1000, 760 = 2 * 256 +
                // 248 is left, sent as 243, 248.
                WriteByte((byte)((value >> 8) + 241));
                WriteByte((byte)value);
                break;
            case <= 67823:
                value -= 2288;
                WriteByte(249);
                // High byte first: 3000 leaves 712, sent as 249, 2, 200.
                WriteByte((byte)(value >> 8));
                WriteByte((byte)value);
                break;
            case <= 0xFFFFFF:
                WriteByte(250);
                // No offset, and the low byte first: 67824 is sent as 250, 240, 8, 1.
                WriteByte((byte)value);
                WriteUShort((ushort)(value >> 8));
                break;
            default:
                WriteByte(251);
                WriteInt((int)value);
                break;
        }
    }

    /// <summary>Sends the bit pattern, so a negative number takes five bytes.</summary>
    public void WritePacked(int value) => WritePacked((uint)value);

    /// <summary>Length-prefixed UTF-8. Null is written as the empty text.</summary>
    public void WriteString(string? value)
    {
        value ??= "";
        // Prefix and limit count bytes, not characters. A text that is too long throws before
        // anything is written.
        var count = Encoding.UTF8.GetByteCount(value);
        if (count > MaxStringBytes)
            throw new ArgumentException($"A text of {count} bytes is too long to send.", nameof(value));
        WriteUShort((ushort)count);
        Encoding.UTF8.GetBytes(value, Take(count));
    }

    /// <summary>Length-prefixed bytes.</summary>
    public void WriteBytes(ReadOnlySpan<byte> value)
    {
        if (value.Length > MaxArrayBytes)
            throw new ArgumentException($"An array of {value.Length} bytes is too long to send.", nameof(value));
        WriteUShort((ushort)value.Length);
        value.CopyTo(Take(value.Length));
    }

    /// <summary>Begins a message: its payload follows, then <see cref="EndMessage"/> with the returned position.</summary>
    public int BeginMessage(ushort type)
    {
        var start = Length;
        // Keeps the place of the length, which is unknown until the payload is written.
        WriteUShort(0);
        WriteUShort(type);
        return start;
    }

    /// <summary>Fills in the payload's length.</summary>
    public void EndMessage(int start)
    {
        // The length and type, 4 bytes, do not count: a message from 0 to 7 has a payload of 3.
        var payload = Length - start - 4;
        if (payload > MaxArrayBytes)
            throw new InvalidOperationException($"A message of {payload} bytes is too long to send.");
        BinaryPrimitives.WriteUInt16LittleEndian(_buffer.AsSpan(start), (ushort)payload);
    }

    void IArchive.Byte(ref byte value) => WriteByte(value);

    void IArchive.Bool(ref bool value) => WriteBool(value);

    void IArchive.UShort(ref ushort value) => WriteUShort(value);

    void IArchive.Int(ref int value) => WriteInt(value);

    void IArchive.Float(ref float value) => WriteFloat(value);

    void IArchive.Text(ref string value) => WriteString(value);

    /// <summary>
    /// A null array becomes an empty span, so it is read back as an empty array.
    /// </summary>
    void IArchive.Bytes(ref byte[] value) => WriteBytes(value);

    void IPacketArchive.Packed(ref int value) => WritePacked(value);

    void IPacketArchive.Packed(ref uint value) => WritePacked(value);

    /// <summary>
    /// Growing moves the content to a new array, so a span from an earlier call must not be used
    /// after this one. With 15 of 16 bytes used, taking 4 grows to max(19, 32) = 32. After Clear
    /// the returned bytes may hold old data, so the caller must fill them all.
    /// </summary>
    private Span<byte> Take(int count)
    {
        var start = Length;
        if (start + count > _buffer.Length)
            Array.Resize(ref _buffer, Math.Max(start + count, _buffer.Length * 2));
        Length = start + count;
        return _buffer.AsSpan(start, count);
    }
}
