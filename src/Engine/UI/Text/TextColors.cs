namespace MonsterFive.Engine;

/// <summary>The colours that a text may name. They stand on dark ground.</summary>
internal static class TextColors
{
    public static bool TryFind(ReadOnlySpan<char> name, out Color color)
    {
        if (name.StartsWith('#'))
            return Color.TryParse(name, out color);
        var hex = name switch
        {
            "white" => "FFFFFF",
            "red" => "FF6B81",
            "green" => "6FF0B4",
            "yellow" => "FFE15A",
            "purple" => "C9A6FF",
            "blue" => "7CCBFF",
            _ => "",
        };
        return Color.TryParse(hex, out color);
    }
}
