using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Keeps Raylib's last warning for the caller's own log line; Raylib itself stays silent.</summary>
internal static unsafe class RaylibLog
{
    /// <summary>The window library's errors for an unavailable OpenGL, version of it, and pixel format.</summary>
    private static readonly string[] OpenGlErrors = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    public static string LastProblem { get; private set; } = "";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Keep);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Keep(int level, sbyte* text, sbyte* arguments)
    {
        LastProblem = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
        if (Array.Exists(OpenGlErrors, error => LastProblem.StartsWith(error, StringComparison.Ordinal)))
            EndWithoutOpenGl();
    }

    /// <summary>Raylib would go on without a window, into a segmentation fault, and no exception can pass through it.</summary>
    private static void EndWithoutOpenGl()
    {
        StartFailure.Show(new WindowException($"this machine has no OpenGL 3.3 ({LastProblem})").Message);
        Environment.Exit(1);
    }
}
