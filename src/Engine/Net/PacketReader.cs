/*
 * Decodes fields from a block of bytes by moving one position forward, so reads must come in the
 * order of the writes. Fixed-size, packed and length-prefixed reads all get their bytes through
 * Take, which checks the bounds. A record can also drive the reader through IArchive, whose
 * explicit methods assign to the fields they are shown. The bytes are either memory given to a
 * constructor or, after Load, the reader's own copy.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>Reads what <see cref="PacketWriter"/> wrote. Reading past the end throws <see cref="EndOfStreamException"/>.</summary>
public sealed class PacketReader : IPacketArchive
{
    /// <summary>Enough for the messages that come with every step.</summary>
    private const int MinBufferBytes = 256;

    /// <summary>
    /// The constructors do not copy, so later changes to the caller's array show in what is read.
    /// </summary>
    private ReadOnlyMemory<byte> _data;
    private byte[] _ownBuffer = [];
    private int _position;

    public PacketReader(byte[] data) : this(data.AsMemory())
    {
    }

    public PacketReader(ReadOnlyMemory<byte> data) => _data = data;

    /// <summary>Bytes read so far. Set it back to read something a second time.</summary>
    public int Position
    {
        get => _position;
        set
        {
            // The end itself is a valid position, with nothing remaining.
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            ArgumentOutOfRangeException.ThrowIfGreaterThan(value, _data.Length);
            _position = value;
        }
    }

    public int Remaining => _data.Length - _position;

    bool IArchive.IsReading => true;

    public T Read<T>() where T : IPacketRecord, new()
    {
        // The record lists its fields just as it does for writing; bytes behind them stay for the
        // next read.
        var record = new T();
        record.ExchangeFields(this);
        return record;
    }

    public byte ReadByte() => Take(1)[0];

    /// <summary>True for the byte 1 only.</summary>
    public bool ReadBool() => ReadByte() == 1;

    public ushort ReadUShort() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public Vector3 ReadVector3() => new(ReadFloat(), ReadFloat(), ReadFloat());

    public uint ReadPackedUInt()
    {
        var first = ReadByte();
        // The first byte picks the form: 243, 248 gives 240 + 2 * 256 + 248 = 1000. After 249 the
        // high byte comes first, after 250 the low one.
        switch (first)
        {
            case < 241:
                return first;
            case < 249:
                return 240 + (first - 241u) * 256 + ReadByte();
            case 249:
                return 2288 + ReadByte() * 256u + ReadByte();
            case 250:
                return ReadByte() + ReadUShort() * 256u;
            default:
                return (uint)ReadInt();
        }
    }

    /// <summary>A packed number sent through its bit pattern, so it may be negative.</summary>
    public int ReadPackedInt() => (int)ReadPackedUInt();

    public string ReadString() => Encoding.UTF8.GetString(Take(ReadUShort()));

    /// <summary>
    /// Copied, so the array outlives the next Load.
    /// </summary>
    public byte[] ReadBytes() => Take(ReadUShort()).ToArray();

    void IArchive.Byte(ref byte value) => value = ReadByte();

    void IArchive.Bool(ref bool value) => value = ReadBool();

    void IArchive.UShort(ref ushort value) => value = ReadUShort();

    void IArchive.Int(ref int value) => value = ReadInt();

    void IArchive.Float(ref float value) => value = ReadFloat();

    void IArchive.Text(ref string value) => value = ReadString();

    void IArchive.Bytes(ref byte[] value) => value = ReadBytes();

    void IPacketArchive.Packed(ref int value) => value = ReadPackedInt();

    void IPacketArchive.Packed(ref uint value) => value = ReadPackedUInt();

    /// <summary>Starts over with a copy of these bytes. The copy's buffer is reused.</summary>
    internal void Load(ReadOnlySpan<byte> bytes)
    {
        // The buffer only grows. _data is cut to the new length, so the rest of a longer, earlier
        // message is out of reach.
        if (_ownBuffer.Length < bytes.Length)
            _ownBuffer = new byte[Math.Max(bytes.Length, MinBufferBytes)];
        bytes.CopyTo(_ownBuffer);
        _data = _ownBuffer.AsMemory(0, bytes.Length);
        _position = 0;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        // Checked before the position moves, so a failed take consumes nothing itself; a text that
        // is cut off has still used up its two-byte length.
        if (count > Remaining)
            throw new EndOfStreamException($"The message ends {count - Remaining} bytes too early.");
        var bytes = _data.Span.Slice(_position, count);
        _position += count;
        return bytes;
    }
}
