namespace MonsterFive.Desktop;

/// <summary>The command line of "./game".</summary>
internal sealed record PlayOptions(
    string? DataFolder = null, string? BackendAddress = null, string? TitleId = null, bool HasConsole = false)
{
    public const string Usage = "usage: ./game [--data DIR] [--backend URL] [--title ID] [--console]";

    /// <summary>Where a title is hosted unless another address is given; "{0}" stands for its id.</summary>
    private const string DefaultHostedAddress = "https://{0}.playfabapi.com";

    /// <summary>Null for a game on the local servers.</summary>
    public string? HostedAddress => BackendAddress ?? (TitleId == null ? null : DefaultHostedAddress);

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
