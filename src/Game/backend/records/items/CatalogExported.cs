namespace MonsterFive;

/// <summary>A catalogue as the hosted back end exports it to a file.</summary>
public class CatalogExported
{
    public string CatalogVersion;
    public List<CatalogItem> Catalog;
    public List<object>? DropTables;
}
