namespace MonsterFive;

/// <summary>The version of one title-data table.</summary>
public class ManifestEntry
{
    public string DataName = null!;
    public int Version;
}
