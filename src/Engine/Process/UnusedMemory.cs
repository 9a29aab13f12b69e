using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Memory that the process has freed but still holds: mostly pixels on their way to the graphics card.</summary>
public static unsafe class UnusedMemory
{
    /// <summary>Options of the GNU C library's "mallopt".</summary>
    private const int TrimThreshold = -1;
    private const int MmapThreshold = -3;

    private const int Megabyte = 1_000_000;

    /// <summary>Gives it back to the system. That takes a frame or two, so call it behind a screen that stands still.</summary>
    public static void Release()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var mallocTrim = (delegate* unmanaged<nuint, int>)FindInCLibrary("malloc_trim");
        if (mallocTrim != null)
            mallocTrim(0);
    }

    /// <summary>
    /// Lets freed blocks of a picture's size go back to the system at once. The C library of Linux would keep them for each thread
    /// that has used them: hundreds of megabytes after some scenes.
    /// </summary>
    internal static void LimitNativeHeap()
    {
        var mallopt = (delegate* unmanaged<int, int, int>)FindInCLibrary("mallopt");
        if (mallopt == null)
            return;
        mallopt(MmapThreshold, Megabyte);
        mallopt(TrimThreshold, 8 * Megabyte);
    }

    /// <summary>0 on other systems.</summary>
    private static nint FindInCLibrary(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;
}
