using MonsterFive.Engine;

namespace MonsterFive;

public static class LanguageHelper
{
    // In the order of SystemLanguage.
    private static readonly string[] Codes =
    [
        "AF", "AR", "EU", "BY", "BG", "CA", "ZH", "CS", "DA", "NL", "EN", "ET", "FO", "FI", "FR", "DE", "EL", "IW", "HU", "IS",
        "IN", "IT", "JA", "KO", "LV", "LT", "NO", "PL", "PT", "RO", "RU", "SH", "SK", "SL", "ES", "SV", "TH", "TR", "UK", "VI",
    ];

    /// <summary>The code of the device's language; English for one that has none here.</summary>
    public static string Get2LetterISOCodeFromSystemLanguage() => GetCode(Device.Language);

    internal static string GetCode(SystemLanguage language) => (int)language < Codes.Length ? Codes[(int)language] : "EN";
}
