/*
 * Fills the caller's variables from a stream, so that a record's one ExchangeFields method serves
 * for reading too. Fields carry no tags, so the calls must follow the writer's order.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Reads what a <see cref="SocialWriter"/> wrote.</summary>
public sealed class SocialReader(BinaryReader reader) : IArchive
{
    public bool IsReading => true;

    public void Byte(ref byte value) => value = reader.ReadByte();

    public void Bool(ref bool value) => value = reader.ReadBoolean();

    public void UShort(ref ushort value) => value = reader.ReadUInt16();

    public void Int(ref int value) => value = reader.ReadInt32();

    public void Float(ref float value) => value = reader.ReadSingle();

    public void Text(ref string value) => value = reader.ReadString();

    /// <summary>The length is checked before any memory is set aside for it.</summary>
    public void Bytes(ref byte[] value)
    {
        var length = reader.ReadInt32();
        // Position and Length need a seekable stream, such as the one from SocialWire.OpenReader.
        // With 10 bytes left, a length of 10 passes and 11 throws.
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new EndOfStreamException("A byte block does not fit into its message.");
        value = reader.ReadBytes(length);
    }
}
