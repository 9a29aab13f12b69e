/*
 * Gets the catalogue in two steps: it asks the online service for the current version, then takes
 * the items from the local preferences if they match, or else from the service. A fetched list
 * goes to KeepCatalog, which sets Catalog and saves a copy for later starts. Each outcome is
 * reported through the callback, and Catalog is set before the callback gets true.
 */
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The shop's items, fetched again only when their version has changed.</summary>
public partial class GameDataManager
{
    private const string CatalogManifestKey = "CatalogManifest";
    private const string CachedCatalogKey = "CachedCatalog";

    public void RetrieveCatalog(Action<bool> callback)
    {
        var service = OnlineServiceHelper.Instance;
        service.GetTitleData([CatalogManifestKey], (success, data) =>
        {
            if (!success)
            {
                Log.Error("[GameDataManager - RetrieveCatalog] - Failed to retrieve catalog manifest");
                callback(false);
                return;
            }
            // Stays -1 when the manifest has no entry; a text that is no number makes it 0,
            // because TryParse overwrites it.
            var version = -1;
            if (data != null && data.TryGetValue(CatalogManifestKey, out var text))
                int.TryParse(text, CultureInfo.InvariantCulture, out version);
            // Owner and version must both match; a missing or unreadable cache gives null here and
            // so leads to a fetch.
            if (ReadCachedCatalog() is { Catalog: not null } cached && cached.Owner == GameConfig.CacheOwner && cached.Version == version)
            {
                Catalog = cached.Catalog;
                callback(true);
                return;
            }
            service.GetItemCatalog(GameConfig.CATALOG_VERSION, (fetched, answer) =>
                KeepCatalog(fetched ? answer : null, version, callback));
        });
    }

    private void KeepCatalog(GetItemDefinitionsResponse? answer, int version, Action<bool> callback)
    {
        // Null stands for a failed fetch too; Catalog and the saved copy then stay as they were.
        if (answer == null)
        {
            Log.Error("[GameDataManager - RetrieveCatalog] - Error retrieving title catalog");
            callback(false);
            return;
        }
        Catalog = answer.Items;
        // An empty catalogue is not kept: it may be a fault that is over at the next start.
        if (answer.Items.Count > 0)
        {
            var cached = new CachedCatalog { Owner = GameConfig.CacheOwner, Version = version, Catalog = answer.Items };
            Preferences.SetText(CachedCatalogKey, Json.Write(cached));
        }
        callback(true);
    }

    private static CachedCatalog? ReadCachedCatalog() =>
        DataUtils.ReadJson(Preferences.GetText(CachedCatalogKey), CachedCatalogKey, Json.Read<CachedCatalog>);
}
