using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>The command line of "./game gallery".</summary>
public sealed record GalleryOptions
{
    public const string Usage = "usage: gallery [--shots DIR [--strip]] [--language en|es] [--size 1280x720] [name]";

    private const int MaxSide = 8192;

    /// <summary>Chooses the pages whose group and name contain it.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Where pictures are written; null to browse in a window.</summary>
    public string? ShotsFolder { get; private set; }

    /// <summary>Each picture is a contact strip of the page's motion.</summary>
    public bool IsStrip { get; private set; }

    public string Language { get; private set; } = "en";

    public (int Width, int Height)? Size { get; private set; }

    /// <summary>Null if the arguments do not follow <see cref="Usage"/>.</summary>
    public static GalleryOptions? Parse(ReadOnlySpan<string> args)
    {
        var options = new GalleryOptions();
        while (args.Length > 0)
        {
            var taken = options.Take(args);
            if (taken == 0)
                return null;
            args = args[taken..];
        }
        return options.IsStrip && options.ShotsFolder == null ? null : options;
    }

    /// <summary>Reads the first option and returns how many arguments it used; 0 for a wrong one.</summary>
    private int Take(ReadOnlySpan<string> args)
    {
        switch (args)
        {
            case ["--shots", var folder, ..] when !IsOption(folder):
                ShotsFolder = folder;
                return 2;
            case ["--strip", ..]:
                IsStrip = true;
                return 1;
            case ["--language", var language, ..] when Assets.Has<string>($"Localization/{language}/common"):
                Language = language;
                return 2;
            case ["--size", var text, ..] when ParseSize(text) is { } size:
                Size = size;
                return 2;
            case [var name, ..] when !IsOption(name) && Name == "":
                Name = name;
                return 1;
            default:
                return 0;
        }
    }

    private static bool IsOption(string argument) => argument.StartsWith("--", StringComparison.Ordinal);

    private static (int, int)? ParseSize(string text)
    {
        var sides = Array.ConvertAll(text.Split('x'), side => int.TryParse(side, out var pixels) ? pixels : 0);
        return sides is [> 0 and <= MaxSide, > 0 and <= MaxSide] ? (sides[0], sides[1]) : null;
    }
}
