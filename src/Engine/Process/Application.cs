using System.Reflection;

namespace MonsterFive.Engine;

/// <summary>The running program: its identity, command line, pausing and quitting.</summary>
public static class Application
{
    private const double QuitTimeout = 2;

    private static Task? _quitting;

    public static string Identifier { get; set; } = "MonsterFive";

    public static string Version { get; set; } =
        typeof(Application).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+')[0];

    public static string PlatformName { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";

    /// <summary>The arguments the program was started with, without its own name.</summary>
    public static IReadOnlyList<string> CommandLine { get; set; } = Environment.GetCommandLineArgs()[1..];

    /// <summary>The window was minimised (true) or restored (false). Losing the focus does not count.</summary>
    public static GameEvent<bool> PauseChanged { get; } = new();

    /// <summary>Set by the window.</summary>
    public static bool IsPaused
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Guarded.Run(PauseChanged.Raise, value);
        }
    }

    /// <summary>Raised at a quit. The handlers' tasks are awaited for at most two seconds, while frames go on.</summary>
    public static event Func<Task?>? Quitting;

    public static bool IsQuitting => _quitting != null;

    /// <summary>The quit handlers are done: the frame loop ends.</summary>
    public static bool HasQuit => _quitting is { IsCompleted: true };

    public static void Quit()
    {
        if (IsQuitting)
            return;
        var timeout = Wait.ForRealSeconds(QuitTimeout).AsTask();
        _quitting = timeout;
        var handlers = Quitting?.GetInvocationList().Cast<Func<Task?>>() ?? [];
        _quitting = Task.WhenAny(timeout, Task.WhenAll(handlers.Select(Notify).ToArray()));
    }

    /// <summary>Opens a page in the player's browser. Anything but an absolute http or https address is refused.</summary>
    public static void OpenAddress(string address)
    {
        if (!IsWebAddress(address, out var uri))
        {
            Log.Warning("[Application] not a web address, not opened: " + address);
            return;
        }
        try
        {
            AddressOpener(uri);
        }
        catch (Exception exception)
        {
            Log.Warning("[Application] could not open {0}: {1}", uri, exception.Message);
        }
    }

    /// <summary>What shows a page; tests put their own here.</summary>
    public static Action<Uri> AddressOpener { get; set; } = uri =>
        System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    internal static void ResetQuit() => _quitting = null;

    private static bool IsWebAddress(string address, out Uri uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri!) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    private static async Task Notify(Func<Task?> handler)
    {
        try
        {
            if (handler() is { } work)
                await work;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
