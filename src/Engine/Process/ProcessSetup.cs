using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>Process-wide settings, applied before any code of a program that uses the engine.</summary>
internal static class ProcessSetup
{
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The engine is part of the game's own programs.")]
    internal static void Run()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        TaskScheduler.UnobservedTaskException += (_, lost) => Log.Exception(lost.Exception);
    }
}
