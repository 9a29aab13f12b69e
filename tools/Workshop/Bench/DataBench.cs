using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// How a start loads data: it reads the design tables from the cache, then builds the player from the back end's record. The first run
/// is what a player waits for; the median shows how much of that is just-in-time compilation.
/// </summary>
public sealed class DataBench : IBench
{
    private const int Monsters = 500;
    private const int Runs = 50;

    public string Name => "data";

    private static GameDataManager Data => GameDataManager.Instance;

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        Log.MinimumType = LogType.Warning;
        // An exported title is written like the cache, which also names its owner. Parsing it here would warm up what is measured.
        var title = Files.ReadText("Assets/BackendData/SyncedData/titleData.json").TrimStart('{');
        Files.WriteText(GameDataManager.TitleDataPath, $$"""{"{{GameDataManager.OwnerKey}}":"{{GameConfig.CacheOwner}}",{{title}}""");
        // The response with the record is read before the tables are, here as in the game.
        var record = Json.Read<GetPlayerCombinedInfoResultData>(Json.Write(MakeRecord()))!;
        var tables = Measure("16 tables from a warm cache", 100, ReadTables);
        Data.MonsterSkinDefs = [.. Assets.GetAll<FamilySkinDef>("Visuals")];
        return [.. tables, .. Measure($"player with {Monsters} monsters", 50, () => new UserData().ParseAllData(record))];
    }

    private static Figure[] Measure(string name, double budget, Action action)
    {
        var first = new Timing();
        var later = new Timing();
        for (var run = 0; run < Runs; run++)
        {
            var timing = run == 0 ? first : later;
            timing.Start();
            action();
            timing.Stop();
        }
        return [new(name + ", first", first.Median, "ms", budget), new(name + ", median", later.Median, "ms", budget)];
    }

    private static void ReadTables()
    {
        Data.ForgetTables();
        Data.UpdateTitleData(isComplete =>
        {
            if (!isComplete)
                throw new InvalidDataException("The tables cannot be read.");
        });
    }

    private static GetPlayerCombinedInfoResultData MakeRecord()
    {
        var monsters = Enumerable.Range(0, Monsters).Select(number => new ItemInstanceData
        {
            ItemClass = "Monster",
            ItemId = $"Monster_{number % 12 + 1}",
            ItemInstanceId = $"{number:X16}",
            CustomData = new()
            {
                ["Level"] = "5",
                ["LearnedSkills"] = "[12,40]",
                ["skinGenChroma1"] = """{"S":"frost","O":["[0,0,0,0,0]","",""]}""",
            },
        }).ToList();
        var teams = Enumerable.Range(0, UserData.MAX_TEAMS).Select(_ => new MonsterTeamData
        {
            monsterEntries = monsters.ConvertAll(monster => new MonsterTeamEntry
            {
                MonsterUID = monster.ItemInstanceId,
                attributeLevels = new() { [MonsterDef.Attribute.Fire] = 3 },
            }),
        });
        var candy = monsters.ToDictionary(monster => monster.ItemInstanceId, _ => "120");
        return new()
        {
            UserInventory = monsters,
            UserData = new() { ["Teams"] = new() { Value = DataUtils.Compress(Json.Write(teams)) } },
            UserReadOnlyData = new() { ["Candy"] = new() { Value = Json.Write(candy) } },
            UserVirtualCurrency = new() { [Currencies.Gold] = 500 },
        };
    }
}
