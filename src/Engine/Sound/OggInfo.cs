/*
 * Looks into Ogg Vorbis data without a decoder. ReadLength needs just the first page, for the
 * sample rate, and the end of the file, for the position that the last page gives. IsWhole goes
 * through the data page by page and compares each stored checksum with the one that Sum works out
 * from the Remainders table.
 */
using System.Buffers.Binary;

namespace MonsterFive.Engine;

/// <summary>Reads the length and the integrity of an Ogg Vorbis file without decoding it.</summary>
internal static class OggInfo
{
    /// <summary>
    /// A header of 27 bytes, one byte of segment table and the 30 bytes of Vorbis's identification
    /// packet.
    /// </summary>
    private const int FirstPageLength = 58;
    /// <summary>
    /// The largest page that Ogg allows: 27 + 255 + 255 * 255.
    /// </summary>
    private const int MaxPageLength = 65307;
    private const int HeaderLength = 27;
    private const int ChecksumPlace = 22;

    private static readonly uint[] Remainders = MakeRemainders();

    private static ReadOnlySpan<byte> PageStart => "OggS"u8;

    /// <summary>Seconds, or null if this is no such file.</summary>
    public static float? ReadLength(Stream file)
    {
        Span<byte> first = stackalloc byte[FirstPageLength];
        if (file.ReadAtLeast(first, first.Length, throwOnEndOfStream: false) < first.Length)
            return null;
        if (!first.StartsWith(PageStart) || !first[28..].StartsWith("\x01vorbis"u8))
            return null;
        var rate = BinaryPrimitives.ReadInt32LittleEndian(first[40..]);

        // No page is longer than this, so the start of the last one lies within these bytes.
        var end = new byte[Math.Min(file.Length, MaxPageLength)];
        file.Seek(-end.Length, SeekOrigin.End);
        file.ReadExactly(end);
        var last = end.AsSpan().LastIndexOf(PageStart);
        // The position takes bytes 6 to 13 of a page, hence the 14.
        if (rate <= 0 || last < 0 || last + 14 > end.Length)
            return null;
        var samples = BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(last + 6));
        // Ogg writes -1 where no packet ends on the page, which gives no length.
        return samples < 0 ? null : samples / (float)rate;
    }

    /// <summary>Whether every page's checksum is right. The decoder does not check, and a damaged page could crash the process.</summary>
    public static bool IsWhole(ReadOnlySpan<byte> file)
    {
        while (!file.IsEmpty)
        {
            if (file.Length < HeaderLength || !file.StartsWith(PageStart) || file.Length < HeaderLength + file[HeaderLength - 1])
                return false;
            // Header and segment table first; then each table byte adds the size of its segment. A
            // table of 255 and 10 gives 29 + 265 = 294 bytes.
            var length = HeaderLength + file[HeaderLength - 1];
            foreach (var part in file[HeaderLength..length])
                length += part;
            if (file.Length < length || Sum(file[..length]) != BinaryPrimitives.ReadUInt32LittleEndian(file[ChecksumPlace..]))
                return false;
            file = file[length..];
        }
        return true;
    }

    /// <summary>The page's own checksum counts as zeros.</summary>
    private static uint Sum(ReadOnlySpan<byte> page)
    {
        var sum = 0u;
        for (var i = 0; i < page.Length; i++)
            sum = sum << 8 ^ Remainders[sum >> 24 ^ (i is >= ChecksumPlace and < ChecksumPlace + 4 ? 0u : page[i])];
        return sum;
    }

    /// <summary>
    /// Entry i is what byte i leaves after eight steps of division, so that Sum can take a whole
    /// byte at once. Entry 1, for example, reaches the top bit after seven shifts, and the eighth
    /// leaves 0x04C11DB7.
    /// </summary>
    private static uint[] MakeRemainders()
    {
        var remainders = new uint[256];
        for (var i = 0u; i < remainders.Length; i++)
        {
            remainders[i] = i << 24;
            for (var bit = 0; bit < 8; bit++)
                remainders[i] = remainders[i] << 1 ^ (remainders[i] >> 31) * 0x04C11DB7;
        }
        return remainders;
    }
}
