namespace MonsterFive;

/// <summary>The shop's items as kept between starts, with the version for which they were fetched.</summary>
public class CachedCatalog
{
    public int Version;
    public List<ItemDefinition> Catalog;
}
