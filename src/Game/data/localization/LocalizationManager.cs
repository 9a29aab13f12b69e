using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns the keys on screens into texts of the chosen language. Until the texts are loaded, every key counts as missing.</summary>
public static class LocalizationManager
{
    internal const string MissingTextMark = "Localized text not found";

    private const string missingTextString = "! {0} - " + MissingTextMark;
    internal const string LanguagePreference = "UI_Language";
    private const string DefaultLanguage = "EN";

    private static readonly List<AssetHandle> CurLanguageFileOpHandles = [];

    private static LocalizedLanguageDef? _curLanguage;
    private static Dictionary<string, string>? _localizedText;
    private static string _currentLanguageCode = "";

    /// <summary>Raised with the new code. The texts change with the next start of the client.</summary>
    public static event Action<string>? OnLanguageChanged;

    public static List<LocalizedLanguageDef>? LanguageDefs { get; private set; }

    public static LocalizedLanguageDef? CurLanguage => _curLanguage;

    /// <summary>Loads the languages and the texts of the chosen one. Calls back once, with whether there are languages.</summary>
    public static void LoadLocalizationAssets(Action<bool> callback) => Load(callback).Forget();

    public static async Task InitializeLocalizedValues()
    {
        Cleanup();
        _curLanguage = FindLanguage(_currentLanguageCode);
        if (_curLanguage == null)
        {
            Log.Error("Language not found for code: (" + _currentLanguageCode + ")");
            _curLanguage = FindLanguage(DefaultLanguage) ?? LanguageDefs!.FirstOrDefault();
        }
        var files = (_curLanguage?.LocalizationFiles ?? [])
            .Where(file => file.IsSet)
            .Select(file => (file.Address, Load: file.Load<string>()))
            .ToList();
        foreach (var (_, load) in files.Where(file => file.Load.IsValid))
            CurLanguageFileOpHandles.Add(load);
        await Task.WhenAll(files.Select(file => file.Load.Task));

        // Cleared only now, since screens that show during the load need the former texts.
        _localizedText = [];
        foreach (var (address, load) in files.Where(file => file.Load.Result == null))
            Log.Error("The texts \"{0}\" cannot be loaded: {1}", address, load.Error?.Message);
        // With a damaged file the language stays empty: texts mixed with bare keys would pass for a finished load.
        if (files.Exists(file => file.Load is { IsValid: true, Result: null }))
            return;
        foreach (var (address, load) in files)
            LoadLocalizedText(address, load.Result);
    }

    /// <summary>Adds the texts of one file. The first text of a key stays.</summary>
    public static void LoadLocalizedText(string fileName, string? text)
    {
        if (text == null)
            return;
        _localizedText ??= [];
        foreach (var (line, item) in LoadFromTextAsset(text).items.Index())
        {
            if (item.key == null || !_localizedText.TryAdd(item.key, item.value!))
                Log.Error("Please remove duplicated key: {0} in file \"{1}\" [{4}] (line: {2}) - Message: {3}",
                    item.key, fileName, line + 1, item.key == null ? "The line has no key" : "The key exists already", _curLanguage);
        }
    }

    public static LocalizationData LoadFromTextAsset(string text)
    {
        var items = new List<LocalizationItem>();
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line)
        {
            var parts = LineSplitter(line);
            items.Add(new() { key = parts[0], value = parts[1] });
        }
        return new() { items = [.. items] };
    }

    /// <summary>The key before the first comma and the text behind it. Both are null without a comma.</summary>
    public static string?[] LineSplitter(string line)
    {
        var comma = line.IndexOf(',');
        if (comma < 0)
            return [null, null];
        var value = line[(comma + 1)..];
        return [line[..comma], value.Length < 2 ? "" : value.Trim('"').Replace("\\n", "\n")];
    }

    /// <summary>Chooses the language for the next start of the client.</summary>
    public static void SetLanguage(string code)
    {
        if (string.IsNullOrEmpty(code) || code.Equals(_currentLanguageCode, StringComparison.OrdinalIgnoreCase))
            return;
        Preferences.SetText(LanguagePreference, code);
        _currentLanguageCode = code;
        OnLanguageChanged?.Invoke(code);
    }

    public static string GetLocalizedValue(string? key, string? forcedLanguage = "")
    {
        if (!string.IsNullOrEmpty(forcedLanguage) && forcedLanguage != _currentLanguageCode)
            SetLanguage(forcedLanguage);
        return HasLocalizedValue(key) ? _localizedText![key] : string.Format(missingTextString, key);
    }

    public static bool HasLocalizedValue([NotNullWhen(true)] string? key) => key != null && _localizedText?.ContainsKey(key) == true;

    /// <summary>Writes the numbers in a text as the language does: "1.5 s" is "1,5 s" in Spanish.</summary>
    public static string LocalizeDecimals(string text) => Regex.Replace(text, @"(?<=\d)\.(?=\d)", _curLanguage?.DecimalSeparator ?? ".");

    public static void Cleanup()
    {
        foreach (var handle in CurLanguageFileOpHandles)
            handle.Release();
        CurLanguageFileOpHandles.Clear();
    }

    /// <summary>Forgets the language and its texts, as in a new process.</summary>
    internal static void Forget()
    {
        Cleanup();
        _curLanguage = null;
        _localizedText = null;
        _currentLanguageCode = "";
    }

    private static async Task Load(Action<bool> callback)
    {
        var load = Assets.LoadAll<LocalizedLanguageDef>("Localization");
        var languages = await load;
        if (languages != null)
            LanguageDefs = [.. languages];
        else
            Log.Error("LoadLocalizationAssets error: " + load.Error!.Message);
        _currentLanguageCode = Preferences.GetText(LanguagePreference);
        if (_currentLanguageCode.Length == 0)
            _currentLanguageCode = LanguageHelper.Get2LetterISOCodeFromSystemLanguage().ToLowerInvariant();
        if (LanguageDefs != null)
            await InitializeLocalizedValues();
        callback(languages != null);
    }

    private static LocalizedLanguageDef? FindLanguage(string code) =>
        LanguageDefs!.Find(language => language.LanguageIsoCode.Equals(code, StringComparison.OrdinalIgnoreCase));
}
