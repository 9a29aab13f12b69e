/*
 * Writes each field it is shown and leaves the caller's variable unchanged.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Writes the fields of the social protocol's records.</summary>
public sealed class SocialWriter(BinaryWriter writer) : IArchive
{
    public bool IsReading => false;

    public void Byte(ref byte value) => writer.Write(value);

    public void Bool(ref bool value) => writer.Write(value);

    public void UShort(ref ushort value) => writer.Write(value);

    public void Int(ref int value) => writer.Write(value);

    public void Float(ref float value) => writer.Write(value);

    /// <summary>
    /// BinaryWriter throws on a null string, so null travels as an empty one and is read back as
    /// "".
    /// </summary>
    public void Text(ref string value) => writer.Write(value ?? "");

    public void Bytes(ref byte[] value)
    {
        // SocialReader.Bytes needs the length first to find the block's end.
        writer.Write(value.Length);
        writer.Write(value);
    }
}
