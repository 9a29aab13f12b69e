using System.Globalization;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>The model, name, language and id of this machine.</summary>
public static class Device
{
    private const string IdKey = "DeviceId";

    public static string Model { get; } = $"{Application.PlatformName} {RuntimeInformation.OSArchitecture}";

    public static string MachineName => Environment.MachineName;

    /// <summary>The language of menus and dialogs. Dates and numbers may follow another one.</summary>
    public static SystemLanguage Language => LanguageOf(CultureInfo.CurrentUICulture);

    /// <summary>
    /// Made and stored at the first use, which throws a <see cref="DataFolderException"/> if nothing can be saved.
    /// Whoever knows it can play as this player, so it is never logged.
    /// </summary>
    public static string UniqueId
    {
        get
        {
            // The id has a file of its own, since games that start together overwrite each other's preferences.
            // Without the id the account is lost.
            var path = Path.Combine(Files.DataFolder, "device");
            if (Preferences.GetText(IdKey) is { Length: > 0 } stored)
            {
                Keep(path, stored);
                return stored;
            }
            Files.RequireRoom(Files.DataFolder);
            var id = Files.ReadOrCreate(path, Guid.NewGuid().ToString("N"));
            Preferences.SetText(IdKey, id);
            return id;
        }
    }

    /// <summary>Copies the id into its file, which older versions did not have. A failure is only logged.</summary>
    private static void Keep(string path, string id)
    {
        try
        {
            if (!File.Exists(path) || Files.ReadText(path) != id)
                Files.WriteText(path, id);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("[Device] {0}", exception.Message);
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
