namespace MonsterFive.Engine;

/// <summary>
/// Writes the fields that it is shown, or reads them. So a record lists its fields once for both ways, in the order in which
/// they travel.
/// </summary>
public interface IArchive
{
    bool IsReading { get; }

    void Byte(ref byte value);

    void Bool(ref bool value);

    void UShort(ref ushort value);

    void Int(ref int value);

    void Float(ref float value);

    /// <summary>Null is written as the empty text.</summary>
    void Text(ref string value);

    /// <summary>Length-prefixed bytes.</summary>
    void Bytes(ref byte[] value);
}
