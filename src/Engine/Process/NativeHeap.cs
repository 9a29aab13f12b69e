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
        if (!NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "mallopt", out var address))
            return;
        var mallopt = (delegate* unmanaged<int, int, int>)address;
        mallopt(MmapThreshold, Megabyte);
        mallopt(TrimThreshold, 40 * Megabyte);
    }
}
