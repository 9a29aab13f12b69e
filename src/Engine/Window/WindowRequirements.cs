using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Looks for what a window needs before Raylib does, which ends the process without a word where something is missing.</summary>
internal static class WindowRequirements
{
    private static readonly string[] Libraries = ["libX11.so.6", "libGL.so.1"];

    public static void Check()
    {
        if (!OperatingSystem.IsLinux())
            return;
        foreach (var library in Libraries)
        {
            if (!NativeLibrary.TryLoad(library, out _))
                throw new WindowException($"this machine lacks {library}");
        }
        var display = XOpenDisplay(null);
        if (display == 0)
            throw new WindowException("there is no display");
        XCloseDisplay(display);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);
}
