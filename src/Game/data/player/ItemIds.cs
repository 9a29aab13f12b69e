using System.Globalization;

namespace MonsterFive;

/// <summary>Ids of catalogue items: a word for their class, then the id of their definition.</summary>
public static class ItemIds
{
    public const string BundlePrefix = "Bundle_";
    public const string ChestPrefix = "Chest_";
    public const string EggPrefix = "Egg_";
    public const string MonsterSkinPrefix = "MonsterSkin_";

    /// <summary>The definition's number in "Chest_10", or in "10" alone.</summary>
    public static bool TryGetNumber(string? id, string prefix, out int number)
    {
        number = 0;
        if (id == null)
            return false;
        var digits = id.StartsWith(prefix, StringComparison.Ordinal) ? id.AsSpan(prefix.Length) : id;
        return int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }
}
