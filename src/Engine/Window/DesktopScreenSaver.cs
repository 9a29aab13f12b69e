using Tmds.DBus.Protocol;

namespace MonsterFive.Engine;

/// <summary>
/// The screen saver of a Linux desktop, reached over D-Bus. Under Wayland it is the only one that the game can ask. Nothing waits for its
/// answer, and where there is none, the desktop's own setting holds.
/// </summary>
internal static class DesktopScreenSaver
{
    private const string Name = "org.freedesktop.ScreenSaver";
    private const string Path = "/org/freedesktop/ScreenSaver";

    private static TaskCompletionSource? _inhibitionEnd;

    public static void Allow(bool allowed)
    {
        _inhibitionEnd?.TrySetResult();
        // Without the variable, the package would ask the X server from another thread, and older versions of Xlib may crash then.
        if (allowed || Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is not { Length: > 0 } address)
            return;
        var end = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _inhibitionEnd = end;
        Task.Run(() => Inhibit(address, end.Task)).Forget();
    }

    /// <summary>The inhibition also ends with the connection, and so with the game.</summary>
    private static async Task Inhibit(string address, Task end)
    {
        try
        {
            using var connection = new DBusConnection(address);
            await connection.ConnectAsync();
            var cookie = await connection.CallMethodAsync(CreateInhibit(connection), (reply, _) => reply.GetBodyReader().ReadUInt32());
            await end;
            await connection.CallMethodAsync(CreateUnInhibit(connection, cookie));
        }
        catch (DBusExceptionBase)
        {
            // Nobody answers, or no longer.
        }
    }

    private static MessageBuffer CreateInhibit(DBusConnection connection)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(Name, Path, Name, "Inhibit", "ss");
        writer.WriteString(Application.Identifier);
        writer.WriteString("A game is running");
        return writer.CreateMessage();
    }

    private static MessageBuffer CreateUnInhibit(DBusConnection connection, uint cookie)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(Name, Path, Name, "UnInhibit", "u");
        writer.WriteUInt32(cookie);
        return writer.CreateMessage();
    }
}
