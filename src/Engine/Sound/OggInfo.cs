using System.Buffers.Binary;

namespace MonsterFive.Engine;

/// <summary>Reads how long an Ogg Vorbis file plays without decoding it.</summary>
internal static class OggInfo
{
    private const int FirstPageLength = 58;
    private const int LongestPage = 65307;

    private static ReadOnlySpan<byte> PageStart => "OggS"u8;

    /// <summary>Seconds, or none if this is no such file.</summary>
    public static float? ReadLength(Stream file)
    {
        Span<byte> first = stackalloc byte[FirstPageLength];
        if (file.ReadAtLeast(first, first.Length, throwOnEndOfStream: false) < first.Length
            || !first.StartsWith(PageStart) || !first[28..].StartsWith("\x01vorbis"u8))
            return null;
        var rate = BinaryPrimitives.ReadInt32LittleEndian(first[40..]);

        var end = new byte[Math.Min(file.Length, LongestPage)];
        file.Seek(-end.Length, SeekOrigin.End);
        file.ReadExactly(end);
        var last = end.AsSpan().LastIndexOf(PageStart);
        if (rate <= 0 || last < 0 || last + 14 > end.Length)
            return null;
        var samples = BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(last + 6));
        return samples < 0 ? null : samples / (float)rate;
    }
}
