namespace MonsterFive;

/// <summary>The shop's items as kept between starts, with the version for which they were fetched.</summary>
public class CachedCatalog
{
    /// <summary>The <see cref="GameConfig.CacheOwner"/> whose items they are.</summary>
    public string Owner;
    public int Version;
    public List<ItemDefinition> Catalog;
}
