using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Keeps Raylib's last warning for the caller's own log line; Raylib itself stays silent.</summary>
internal static unsafe partial class RaylibLog
{
    public static string LastProblem { get; private set; } = "";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Keep);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Keep(int level, sbyte* text, sbyte* arguments)
    {
        var former = LastProblem;
        LastProblem = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
        if (Raylib.IsWindowReady())
            return;
        if (OpenGlFailure().IsMatch(LastProblem))
            EndWithoutWindow($"this machine has no OpenGL 3.3 ({LastProblem})");
        else if (WindowFailure().IsMatch(LastProblem))
            EndWithoutWindow($"{LastProblem} ({former})");
    }

    /// <summary>Raylib would go on without a window, into a segmentation fault, and no exception can pass through it.</summary>
    private static void EndWithoutWindow(string problem)
    {
        StartFailure.Show(new WindowException(problem).Message);
        Environment.Exit(1);
    }

    /// <summary>An error of the window library, which names OpenGL or the desktop's way to it.</summary>
    [GeneratedRegex("^GLFW: Error.*(OpenGL|GLX|WGL|NSGL)")]
    private static partial Regex OpenGlFailure();

    [GeneratedRegex("^(GLFW|PLATFORM): Failed")]
    private static partial Regex WindowFailure();
}
