using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Keeps Raylib's last warning for the caller's own log line; Raylib itself stays silent.</summary>
internal static unsafe class RaylibLog
{
    public static string LastProblem { get; private set; } = "";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Keep);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Keep(int level, sbyte* text, sbyte* arguments) =>
        LastProblem = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
}
