/*
 * Reads the definition of a language, then each text file that it lists, and joins their entries
 * into one list in that order.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The texts of one language, each with its key.</summary>
public sealed record LanguageTexts(string File, List<ContentRow<KeyValuePair<string, string>>> Texts)
{
    public static LanguageTexts Read(string file) =>
        new(
            file,
            GameContent.Read(file, Json.Read<LocalizedLanguageDef>)!.LocalizationFiles.SelectMany(texts => Lines($"Assets/{texts.Address}"))
                .ToList());

    /// <summary>
    /// The number is the item's position counted from 1. A missing key or value becomes empty text,
    /// so that tests need not handle null.
    /// </summary>
    private static IEnumerable<ContentRow<KeyValuePair<string, string>>> Lines(string file) =>
        GameContent.Read(file, LocalizationManager.LoadFromTextAsset).items
            .Select((item, i) => new ContentRow<KeyValuePair<string, string>>($"{file}:{i + 1}", new(item.key ?? "", item.value ?? "")));
}
