namespace MonsterFive;

/// <summary>A language and the files that hold its texts, read in this order.</summary>
public class LocalizedLanguageDef
{
    public string LanguageDisplayName;
    public string LanguageIsoCode;
    public string DecimalSeparator = ".";
    public TextFileReference[] LocalizationFiles = [];

    public override string ToString() => LanguageDisplayName;
}
