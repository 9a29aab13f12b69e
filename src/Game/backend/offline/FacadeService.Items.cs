/*
 * Makes up the offline player's belongings and answers the named server scripts. ExecuteScript
 * picks an answer by name and passes it on as JSON text. GetInventoryInternal builds the inventory
 * from the monster definitions and the item catalogue, which Initialize must have loaded, and
 * leaves it in _items, where AccelerateChest looks for monsters. Monster ids come from the
 * position in the definition list, so inventory and candy agree from one request to the next,
 * while chests and skins get new random ids at each build.
 */
using System.Globalization;
using MonsterFive.Engine;
using static MonsterFive.LocalAnswer;

namespace MonsterFive;

/// <summary>What the offline player owns, created for each request, and the scripts that act on it.</summary>
public sealed partial class FacadeService
{
    private const string CatalogVersion = "FAKE_CATALOG";
    /// <summary>
    /// A JSON array kept as text, because the values of CustomData are strings. It lists the
    /// numbers 0 to 29.
    /// </summary>
    private const string AllSkills =
        "[0, 1, 2, 3, 4, 5, 6, 7 ,8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29]";
    private const int ChestGold = 120;
    private const int ChestGems = 100;
    /// <summary>
    /// Limits UseContainer only; AccelerateChest draws without a limit.
    /// </summary>
    private const int MaxCandies = 5;

    /// <summary>
    /// The list last built by GetInventoryInternal. Until then it is empty, and AccelerateChest
    /// gives currencies but no candy.
    /// </summary>
    private List<ItemInstanceData> _items = [];

    public void ExecuteScript(string scriptName, object? args, Action<bool, object?> callback)
    {
        // The argument may be of any type, so it goes through JSON to become a typed request. A
        // name without a case gives null, which the callback gets as a failure.
        object? result = scriptName switch
        {
            "UseContainer" => UseContainer(Json.Read<UseContainerRequest>(Json.Write(args))),
            "RequestDailyRotation" => new
            {
                success = true,
                items = new object[]
                {
                    new { ItemID = "Chest_12", Bought = 0, MonsterInstanceId = "", HasCandies = 0 },
                    new { ItemID = "Bundle_14", Bought = 0, MonsterInstanceId = "2", HasCandies = 1 },
                    new { ItemID = "Bundle_14", Bought = 0, MonsterInstanceId = "6", HasCandies = 1 },
                },
            },
            "BuyDailyRotationItem" or "BuyShopItem" => new { success = true, message = "", data = "placeholderContents" },
            "LevelUpMonster" => new { success = true, message = "Leveled up facade" },
            "EvolveMonster" => new { success = true, message = "Evolved up facade" },
            "AccelerateChest" => AccelerateChest(),
            _ => null,
        };
        Answer(callback, result != null, result == null ? null : Json.Write(result));
    }

    /// <summary>
    /// Race "7" at index 3 gives "7_UID_3". The index keeps ids distinct when two definitions share
    /// a race, and reordering the definitions changes the ids.
    /// </summary>
    private static string InstanceId(MonsterDef monster, int index) => $"{monster.monsterRaceID}_UID_{index}";

    private static string RandomId() => Random.Shared.Next().ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// NextDouble lies in 0 to just under 1, so a quarter of its range passes.
    /// </summary>
    private static bool OneInFour() => Random.Shared.NextDouble() >= 0.75;

    /// <summary>
    /// Adds to the stored balances, so 50 gold becomes 170. Both chest scripts report the same
    /// constants to the caller, and the two must stay equal.
    /// </summary>
    private static void GrantChestCurrencies()
    {
        Preferences.SetInt("Cur_GC", Preferences.GetInt("Cur_GC") + ChestGold);
        Preferences.SetInt("Cur_GS", Preferences.GetInt("Cur_GS") + ChestGems);
    }

    /// <summary>
    /// "unlock" only reports the new state and pays nothing. Any other action pays out at once.
    /// </summary>
    private object UseContainer(UseContainerRequest? request)
    {
        if (request?.action == "unlock")
            return new { resultCode = OpenChestResultCode.NOW_UNLOCKING, success = true };
        var candies = new Dictionary<string, int>();
        // Goes through the definitions in order and stops at the fifth hit, so early monsters have
        // the better chance. With few definitions or no luck the result may be empty. Each hit
        // gives 2 to 99 candies, as the upper bound of Next is exclusive.
        for (var i = 0; i < _monsterDefList.Count && candies.Count < MaxCandies; i++)
        {
            if (OneInFour())
                candies.Add(InstanceId(_monsterDefList[i], i), Random.Shared.Next(2, 100));
        }
        GrantChestCurrencies();
        return new { Gems = ChestGems, Gold = ChestGold, success = true, Candy = candies };
    }

    /// <summary>
    /// Draws from the monsters of the last inventory, so the candy ids are ones the caller has been
    /// given. The currency names are in lower case here, unlike those of UseContainer.
    /// </summary>
    private object AccelerateChest()
    {
        // The class filter keeps chests and skins from getting candy. ToDictionary throws on a
        // repeated key, so it relies on the index within each monster's id.
        var candies = _items.Where(item => item.ItemClass == "Monster" && OneInFour())
            .ToDictionary(item => item.ItemInstanceId, _ => Random.Shared.Next(2, 100));
        GrantChestCurrencies();
        return new
        {
            gems = ChestGems,
            gold = ChestGold,
            success = true,
            Candy = candies,
            openChestResultCode = OpenChestResultCode.OPENED,
        };
    }

    /// <summary>
    /// Select passes the index as second argument to InstanceId, so the keys equal the
    /// ItemInstanceId of the monsters in the inventory. Amounts run from 500 to 999.
    /// </summary>
    private Dictionary<string, int> MakeCandy() =>
        _monsterDefList.Select(InstanceId).ToDictionary(id => id, _ => Random.Shared.Next(500, 1000));

    private List<ItemInstanceData> GetInventoryInternal()
    {
        // Read once, so that all items of one build are dated from the same moment.
        var now = Clock.UtcNow;
        // The field and the caller get the same list. A later call puts a new list in the field
        // and leaves the earlier one as it was.
        return _items =
        [
            .. _monsterDefList.Select((monster, index) => new ItemInstanceData
            {
                CatalogVersion = CatalogVersion,
                DisplayName = monster.name,
                ItemClass = "Monster",
                ItemId = GameConfig.MONSTER_ID_PREFIX + monster.monsterRaceID,
                ItemInstanceId = InstanceId(monster, index),
                PurchaseDate = now,
                CustomData = new() { ["Level"] = "10", ["MonsterRaceID"] = monster.monsterRaceID, ["LearnedSkills"] = AllSkills },
            }),
            MakeChest("Fake Chest 2", now.AddDays(-1)),
            MakeChest("Fake Chest 2", now.AddDays(-1)),
            MakeChest("Fake Chest", now),
            .. _itemCatalog.Where(item => item.ItemClass == "MonsterSkin").Select(skin => new ItemInstanceData
            {
                CatalogVersion = skin.CatalogVersion ?? "",
                DisplayName = skin.DisplayName ?? "",
                ItemClass = skin.ItemClass,
                ItemId = skin.ItemId,
                ItemInstanceId = RandomId(),
                PurchaseDate = now,
            }),
        ];
    }

    /// <summary>
    /// All chests share one ItemId; the random instance id is what tells two of the same name
    /// apart.
    /// </summary>
    private static ItemInstanceData MakeChest(string name, DateTime purchased) => new()
    {
        CatalogVersion = CatalogVersion,
        DisplayName = name,
        ItemClass = "Chest",
        ItemId = "Chest_10",
        ItemInstanceId = RandomId(),
        PurchaseDate = purchased,
    };
}
