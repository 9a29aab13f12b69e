using System.Globalization;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>The model, name, language and id of this machine.</summary>
public static class Device
{
    private const string IdKey = "DeviceId";

    public static string Model { get; } = $"{Application.PlatformName} {RuntimeInformation.OSArchitecture}";

    public static string MachineName => Environment.MachineName;

    /// <summary>That of menus and dialogs, which need not be that of dates and numbers.</summary>
    public static SystemLanguage Language => LanguageOf(CultureInfo.CurrentUICulture);

    /// <summary>
    /// Made once and stored, or else a <see cref="DataFolderException"/>. Whoever knows it can play as this player, so it is never logged.
    /// </summary>
    public static string UniqueId
    {
        get
        {
            if (Preferences.GetText(IdKey) is { Length: > 0 } stored)
                return stored;
            // It has a file of its own, since games that start together overwrite each other's preferences. Without it the account is lost.
            Files.RequireRoom(Files.DataFolder);
            var id = Files.ReadOrCreate(Path.Combine(Files.DataFolder, "device"), Guid.NewGuid().ToString("N"));
            Preferences.SetText(IdKey, id);
            return id;
        }
    }

    internal static SystemLanguage LanguageOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "zh" when (culture.Name + culture.Parent.Name).Contains("Hant") => SystemLanguage.ChineseTraditional,
        "zh" => SystemLanguage.ChineseSimplified,
        "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
        _ => Enum.TryParse<SystemLanguage>(culture.EnglishName.Split(' ')[0], out var language) ? language : SystemLanguage.Unknown,
    };
}
