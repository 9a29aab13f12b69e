namespace MonsterFive;

/// <summary>A key with its text. Both are null for a line without a comma.</summary>
public class LocalizationItem
{
    public string? key;
    public string? value;
}
