using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>The game's tables and settings, in the very places where the client keeps them.</summary>
public static class GameTables
{
    /// <summary>What the servers add to the client's configuration, and follow themselves.</summary>
    public const string ConfigFile = "Assets/Data/config.json";

    /// <summary>The tables as title data, by the names under which the client asks for them.</summary>
    public static Dictionary<string, string> Texts { get; } = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;

    /// <summary>Throws if a table cannot be read: no server could work without it.</summary>
    public static void Load()
    {
        var data = GameDataManager.Instance;
        if (!data.ParseNewTitleData(Texts))
            throw new InvalidDataException("A table cannot be read.");
        data.MonsterSkinDefs = [.. Assets.GetAll<FamilySkinDef>("Visuals")];
        GameDataManager.ApplyRemoteConfig(Json.Read<Dictionary<string, JToken>>(Files.ReadText(ConfigFile))!);
    }
}
