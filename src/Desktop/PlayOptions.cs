namespace MonsterFive.Desktop;

/// <summary>The game's command line.</summary>
internal sealed record PlayOptions(
    string? DataFolder = null, string? BackendAddress = null, string? TitleId = null, bool HasConsole = false)
{
    /// <summary>Where a title is hosted unless another address is given; "{0}" stands for its id.</summary>
    private const string DefaultHostedAddress = "https://{0}.playfabapi.com";

    /// <summary>Null for a game on the local servers.</summary>
    public string? HostedAddress => BackendAddress ?? (TitleId == null ? null : DefaultHostedAddress);

    public static string Usage
    {
        get
        {
            // The script has "dotnet" run the game; a published one is a program of its own.
            var program = Path.GetFileNameWithoutExtension(Environment.ProcessPath);
            var name = program == "dotnet" ? "./game" : program;
            return $"usage: {name} [--data DIR] [--backend URL] [--title ID] [--console]";
        }
    }

    /// <summary>Null if the arguments make no sense.</summary>
    public static PlayOptions? Parse(string[] args) => args switch
    {
        [] => new(),
        ["--data", { Length: > 0 } folder, .. var rest] when Parse(rest) is { } options => options with { DataFolder = folder },
        ["--backend", var address, .. var rest] when Parse(rest) is { } options => options with { BackendAddress = address },
        ["--title", var id, .. var rest] when Parse(rest) is { } options => options with { TitleId = id },
        ["--console", .. var rest] when Parse(rest) is { } options => options with { HasConsole = true },
        // The back end's client reads "-id:" itself.
        [var id, .. var rest] when id.StartsWith("-id:", StringComparison.Ordinal) => Parse(rest),
        _ => null,
    };
}
