using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>The texts of one language, each with its key.</summary>
public sealed record LanguageTexts(string File, List<ContentRow<KeyValuePair<string, string>>> Texts)
{
    public static LanguageTexts Read(string file)
    {
        var definition = GameContent.Read(file, JObject.Parse);
        return new LanguageTexts(file, definition["LocalizationFiles"]!.Values<string>().SelectMany(address => Lines($"Assets/{address}")).ToList());
    }

    private static IEnumerable<ContentRow<KeyValuePair<string, string>>> Lines(string file) => Files.ReadText(file).TrimEnd('\n').Split('\n')
        .Select((line, i) => new ContentRow<KeyValuePair<string, string>>($"{file}:{i + 1}", Split(line)));

    private static KeyValuePair<string, string> Split(string line)
    {
        var comma = line.IndexOf(',');
        return comma < 0 ? new("", line) : new(line[..comma], line.Length - comma > 2 ? line[(comma + 1)..].Trim('"') : "");
    }
}
