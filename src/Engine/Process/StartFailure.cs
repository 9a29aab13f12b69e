using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>
/// Tells the player why the game cannot start. On Windows it has no terminal, so there a message box says it.
/// </summary>
public static partial class StartFailure
{
    private const uint ErrorIcon = 0x10;

    public static void Show(string message)
    {
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows())
            MessageBox(0, message, Application.Identifier, ErrorIcon);
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
