using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Drives the chest window without a back end: it opens a chest at its start, and again at each press of the space key.</summary>
internal sealed class ChestWindowPreview(UIChestOpenWindow window) : Component
{
    private readonly UserData _userData = new() { MonsterPool = [.. Enumerable.Range(1, Samples.RaceCount).Select(CreateMonster)] };

    public string ChestModel { get; init; } = "chest_3";

    public OpenChestResult Result { get; init; } = new()
    {
        success = true,
        Gold = 100,
        Gems = 123,
        RainbowStones = 2,
        Candy = new() { ["1"] = 10, ["2"] = 18 },
    };

    protected override void OnStart() => Open();

    protected override void OnStep()
    {
        if (Keyboard.WasPressed(Key.Space))
            Open();
    }

    /// <summary>Its unique id is its race.</summary>
    private static MonsterData CreateMonster(int race)
    {
        var item = new ItemInstanceData { ItemId = GameConfig.MONSTER_ID_PREFIX + race, ItemInstanceId = $"{race}" };
        var monster = UserData.ParseMonsterItem(item, GameDataManager.Instance.MonsterDefs)!;
        monster.level = race == 1 ? 1 : 6;
        monster.totalCandy = race == 1 ? 10 : 240;
        return monster;
    }

    private void Open() => window.Initialize(
        _userData, new() { sprite = ChestModel, chestType = "Shop" }, "", Result, originator: null, invokeFinishEvent: true);
}
