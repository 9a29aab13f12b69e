using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Memory that the process has freed but still holds: mostly pixels on their way to the graphics card.</summary>
public static unsafe class UnusedMemory
{
    /// <summary>
    /// The C library of Linux keeps freed blocks for each thread that has used them, hundreds of megabytes after some scenes.
    /// Null where there is no such call.
    /// </summary>
    private static readonly delegate* unmanaged<nuint, int> MallocTrim = FindMallocTrim();

    /// <summary>Gives it back to the system. That takes a frame or two, so call it behind a screen that stands still.</summary>
    public static void Release()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (MallocTrim != null)
            MallocTrim(0);
    }

    private static delegate* unmanaged<nuint, int> FindMallocTrim() =>
        NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var address)
            ? (delegate* unmanaged<nuint, int>)address
            : null;
}
