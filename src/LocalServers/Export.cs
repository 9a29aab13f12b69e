using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Writes the files from which the game's offline back end answers.</summary>
internal static class Export
{
    public static void Write(string folder)
    {
        // Reading the tables leaves a cache behind, which nobody needs here.
        var scratch = Directory.CreateTempSubdirectory("export-");
        Files.DataFolder = scratch.FullName;
        GameTables.Load();
        scratch.Delete(recursive: true);

        Write("titleData.json", GameTables.Texts);
        Write("internalTitleData.json", new Dictionary<string, string>());
        Write("catalog.json", new CatalogExported { CatalogVersion = GameConfig.CATALOG_VERSION, Catalog = [.. Catalogue.Items] });

        void Write(string name, object content) =>
            Files.WriteText(Path.Combine(Path.GetFullPath(folder), name), Json.Write(content, withNulls: false));
    }
}
