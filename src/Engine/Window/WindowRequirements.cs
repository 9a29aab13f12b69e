using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Looks for what a window needs before Raylib does, which ends the process without a word where something is missing.</summary>
internal static class WindowRequirements
{
    private static readonly string[] Libraries = ["libX11.so.6", "libGL.so.1"];

    /// <summary>
    /// The connection to the X server. It stays open, since a server may restart when its last client leaves, and refuses Raylib meanwhile.
    /// </summary>
    public static nint Connection { get; private set; }

    public static void Check()
    {
        if (!OperatingSystem.IsLinux())
            return;
        foreach (var library in Libraries)
        {
            if (!NativeLibrary.TryLoad(library, out _))
                throw new WindowException($"this machine lacks {library}");
        }
        if (Connection == 0)
            Connection = XOpenDisplay(null);
        if (Connection == 0)
            throw new WindowException("there is no display");
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);
}
