using System.Globalization;

namespace MonsterFive;

/// <summary>What the social protocol needs beyond the encodings of <see cref="BinaryWriter"/> and <see cref="BinaryReader"/>.</summary>
public static class SocialWire
{
    /// <summary>The bytes that a record's writer emits.</summary>
    public static byte[] ToBytes(Action<BinaryWriter> serialize)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        serialize(writer);
        return stream.ToArray();
    }

    public static BinaryReader OpenReader(byte[] payload) => new(new MemoryStream(payload));

    /// <summary>An absent text travels as the empty one.</summary>
    public static void WriteText(this BinaryWriter writer, string? text) => writer.Write(text ?? "");

    public static string FormatDate(DateTime date) => date.ToString("O", CultureInfo.InvariantCulture);

    public static DateTime ParseDate(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);

    public static long BytesLeft(this BinaryReader reader) => reader.BaseStream.Length - reader.BaseStream.Position;

    /// <summary>A 32-bit length and that many bytes. The length is checked before any memory is set aside for it.</summary>
    public static byte[] ReadBlock(this BinaryReader reader)
    {
        var length = reader.ReadInt32();
        if (length < 0 || length > reader.BytesLeft())
            throw new EndOfStreamException("A byte block does not fit into its message.");
        return reader.ReadBytes(length);
    }
}
