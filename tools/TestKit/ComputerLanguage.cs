using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace MonsterFive.TestKit;

/// <summary>
/// Tests and workshop run as on an English computer. On others the game shows other texts, or logs an error where it lacks the language.
/// </summary>
internal static class ComputerLanguage
{
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "Every test and tool that runs the game uses this kit.")]
    internal static void UseEnglish() => CultureInfo.DefaultThreadCurrentUICulture = new("en");
}
