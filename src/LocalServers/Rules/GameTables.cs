using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>The game's tables and settings, in the very places where the client keeps them.</summary>
public static class GameTables
{
    /// <summary>What the servers add to the client's configuration, and follow themselves.</summary>
    public const string ConfigFile = "Assets/Data/config.json";

    internal const string ShopFile = "Assets/Data/shopDefs.csv";

    /// <summary>The tables as title data, by the names under which the client asks for them.</summary>
    public static Dictionary<string, string> Texts { get; } = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;

    /// <summary>What the shop sells, which the client learns from the social server.</summary>
    internal static List<ShopDef> ShopDefs { get; private set; } = [];

    /// <summary>Throws if a table cannot be read: no server could work without it.</summary>
    public static void Load()
    {
        var data = GameDataManager.Instance;
        var shop = new Dictionary<string, string> { [ShopFile] = DataUtils.ReadFileContents(ShopFile) };
        if (!data.ParseNewTitleData(Texts)
            || DataUtils.Deserialize(ShopFile, shop, text => CSVreader.ReadObjectData<ShopDef>(text, ShopFile)) is not { } shopDefs)
            throw new InvalidDataException("A table cannot be read.");
        data.MonsterSkinDefs = [.. Assets.GetAll<FamilySkinDef>("Visuals")];
        ShopDefs = shopDefs.ConvertUsable(
            ShopFile, row => Catalogue.Find(row.itemId) != null ? row : throw new FormatException($"There is no {row.itemId}"));
        GameDataManager.ApplyRemoteConfig(Json.Read<Dictionary<string, JToken>>(Files.ReadText(ConfigFile))!);
    }
}
