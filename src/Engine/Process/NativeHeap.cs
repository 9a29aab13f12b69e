using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>The heap of the C library, where pictures are decoded and where a software renderer keeps its textures.</summary>
internal static unsafe class NativeHeap
{
    /// <summary>Options of the GNU C library's "mallopt".</summary>
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    private const int Megabyte = 1_000_000;

    /// <summary>
    /// Lets freed blocks of a picture's size go back to the system at once. Linux would keep them for each thread that has used them:
    /// hundreds of megabytes after some battles. Nothing happens on other systems.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        var mallopt = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (mallopt == null)
            return;
        mallopt(MmapThreshold, Megabyte);
        mallopt(TrimThreshold, 40 * Megabyte);
    }

    /// <summary>Gives back the gaps that smaller freed blocks leave between those still in use.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    /// <summary>0 with another C library.</summary>
    private static nint Find(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;
}
