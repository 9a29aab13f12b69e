using System.IO.Compression;
using System.Text;

namespace MonsterFive;

/// <summary>Texts as gzip bytes. The encoding is UTF-8 unless another is given.</summary>
public static class Compression
{
    /// <summary>Characters: more than ten times the longest table.</summary>
    public const int MaxTextLength = 1_000_000;

    private const string EmptyGzipBase64 = "H4sIAAAAAAAAAwMAAAAAAAAAAAA=";

    public static byte[] Zip(string text, Encoding? encoding = null) => Zip((encoding ?? Encoding.UTF8).GetBytes(text));

    public static byte[] Zip(byte[] bytes)
    {
        // The gzip stream writes nothing at all for empty input.
        if (bytes.Length == 0)
            return Convert.FromBase64String(EmptyGzipBase64);
        using var output = new MemoryStream();
        using (var gzip = new GZipStream(output, CompressionMode.Compress))
            gzip.Write(bytes);
        return output.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no gzip, are cut off, or unpack to a longer text than allowed.</exception>
    public static string Unzip(byte[] bytes, Encoding? encoding = null, int maxLength = MaxTextLength)
    {
        var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var reader = new StreamReader(gzip, encoding ?? Encoding.UTF8, detectEncodingFromByteOrderMarks: false);
        var result = new StringBuilder();
        var buffer = new char[4096];
        while (reader.Read(buffer) is > 0 and var count)
        {
            result.Append(buffer, 0, count);
            if (result.Length > maxLength)
                throw new InvalidDataException("A compressed text is too long.");
        }
        return result.ToString();
    }
}
