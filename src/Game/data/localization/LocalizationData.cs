namespace MonsterFive;

/// <summary>The lines of one text file.</summary>
public class LocalizationData
{
    public LocalizationItem[] items;
}
