using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns the social protocol's records into bytes and back.</summary>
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

    public static string FormatDate(DateTime date) => date.ToString("O", CultureInfo.InvariantCulture);

    public static DateTime ParseDate(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);

    /// <summary>A date as its text.</summary>
    public static void Date(this IArchive archive, ref DateTime value)
    {
        var text = FormatDate(value);
        archive.Text(ref text);
        value = ParseDate(text);
    }
}
