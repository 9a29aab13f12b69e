/*
 * Turns raw inventory items into monsters, chests and eggs, choosing them by item class and
 * passing over those whose definition is not found. The monster parsers are static and return new
 * objects, while ParseChests and ParseEggs join the items with the list of unlocking containers
 * and fill Chests and Eggs. Both end by choosing what ChestUnlocking and EggUnlocking point to.
 * That choice depends on the clock, so it holds only for the moment at which it was made. A start
 * of DateTime.MaxValue marks a container whose unlocking has not begun.
 */
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Reads the items of the inventory.</summary>
public partial class UserData
{
    internal const string MonsterClass = "Monster";
    internal const string BundleClass = "Bundle";
    internal const string ChestClass = "Chest";
    internal const string EggClass = "Egg";
    internal const string MonsterSkinClass = "MonsterSkin";

    public static List<MonsterData> ParseMonsterItems(List<ItemInstanceData> items, Dictionary<string, MonsterDef> monsterDefs)
    {
        var monsters = new List<MonsterData>();
        foreach (var item in items)
        {
            if (item.ItemClass == MonsterClass && ParseMonsterItem(item, monsterDefs) is { } monster)
                monsters.Add(monster);
        }
        return monsters;
    }

    /// <summary>An owned monster in its base look, without skills in its slots. Null, with a warning, if its race is unknown.</summary>
    public static MonsterData? ParseMonsterItem(ItemInstanceData item, Dictionary<string, MonsterDef> monsterDefs)
    {
        var prefix = GameConfig.MONSTER_ID_PREFIX;
        // At least one character must follow the prefix, since the rest of the id serves as the
        // race.
        if (item.ItemId.Length <= prefix.Length)
        {
            Log.Warning("Inventory contains monster with invalid ID: " + item.ItemId);
            return null;
        }
        var custom = item.CustomData ?? [];
        var itemRace = item.ItemId[prefix.Length..];
        // A race in the custom data wins over the one in the item id, so a monster may differ in
        // race from its item. The family is still looked up by the item's race.
        var raceId = custom.GetValueOrDefault("MonsterRaceID") ?? itemRace;
        if (!monsterDefs.TryGetValue(raceId, out var race))
        {
            Log.Warning("Error parsing monster pool (inventory). Unknown MonsterRaceID ({0})", raceId);
            return null;
        }
        // A missing level counts as 1, but one that is not a number becomes 0. A family of -1
        // stands for a race without evolutions. The empty skin is a placeholder until
        // AssignBaseSkin runs below.
        var monster = new MonsterData
        {
            nickName = custom.GetValueOrDefault("Nickname") ?? race.name,
            monsterUID = item.ItemInstanceId,
            monsterRaceID = raceId,
            raceOrder = race.raceOrder,
            level = int.TryParse(custom.GetValueOrDefault("Level") ?? "1", CultureInfo.InvariantCulture, out var level) ? level : 0,
            monsterEvoFamily = GetFamily(itemRace) ?? -1,
            skinGeneratedChromas = ReadGeneratedColours(custom),
            SelectedSkinData = new(raceId, ""),
        };
        monster.learnedSkills = DataUtils.ReadJson(custom.GetValueOrDefault("LearnedSkills"), "LearnedSkills", Json.Read<List<int>>) ?? [];
        AssignBaseSkin(monster);
        return monster;
    }

    /// <summary>Dresses a monster in the look with which its race is born, or in none if the race has no drawings.</summary>
    public static void AssignBaseSkin(MonsterData monster)
    {
        // Both the id and the skin data must change together, since each names the selected skin.
        monster.selectedSkin = Data.GetBaseSkinForMonster(monster.monsterRaceID)?.Id ?? "";
        monster.SelectedSkinData = new(monster.monsterRaceID, monster.selectedSkin);
    }

    /// <summary>Skins that cost nothing belong to everybody.</summary>
    public bool OwnsSkin(FamilySkinDef family) =>
        family.IsBaseSkin || family.GemsPrice == 0 || MonsterSkins.Exists(skin => skin.Id == family.Id);

    /// <summary>False too for a skin that does not exist for the monster's race.</summary>
    public bool OwnsSelectedSkin(MonsterData monster) => Data.MonsterSkinDefs.Exists(
        family => family.Id == monster.selectedSkin && family.SkinDefs.ContainsKey(monster.monsterRaceID) && OwnsSkin(family));

    /// <summary>Finds the chest whose time is running.</summary>
    public void SetChestUnlocking() => ChestUnlocking = Chests.FindLast(IsUnlocking)?.ItemInstanceId ?? "";

    /// <summary>Finds the egg to show: the first one whose time is over, else the first one whose time is running.</summary>
    public EggData? SetEggUnlocking()
    {
        // Cleared first, so that null remains when no egg has been started.
        EggUnlocking = null;
        EggData? running = null;
        foreach (var egg in Eggs)
        {
            // The test for MaxValue must come before the addition below, because adding seconds to
            // DateTime.MaxValue throws.
            if (egg.StartUnlockingTimestamp == DateTime.MaxValue || Data.GetEggDef(egg.Id) is not { } def)
                continue;
            // The end itself counts as over: an egg started at 10:00 with 3600 seconds is unlocked
            // at 11:00 sharp. It is returned at once, even if a running egg came earlier in the
            // list.
            if (egg.StartUnlockingTimestamp.AddSeconds(def.unlockTimeInSeconds) <= Clock.UtcNow)
            {
                EggUnlocking = new() { ItemUID = egg.ItemInstanceId, unlocked = true };
                return egg;
            }
            // Keeps the first running egg, but the loop goes on, as a later one may be finished.
            running ??= egg;
        }
        if (running != null)
            EggUnlocking = new() { ItemUID = running.ItemInstanceId };
        return running;
    }

    /// <summary>An owned chest that is not being unlocked.</summary>
    internal static ChestData CreateChest(ItemInstanceData item, ChestDef def) => new()
    {
        Name = def.chestName,
        Id = def.id.ToString(CultureInfo.InvariantCulture),
        ItemInstanceId = item.ItemInstanceId,
        monstersToDefeat = def.monstersToDefeat,
        Type = def.Type!.Value,
        ObtainedTimestamp = Clock.ToUtc(item.PurchaseDate ?? default),
        StartUnlockingTimestamp = DateTime.MaxValue,
    };

    private void ParseChests(List<ItemInstanceData> items, List<UnlockingContainerData> unlocking)
    {
        foreach (var item in items)
        {
            // CreateChest unwraps the type, so a definition without one has to be passed over
            // here.
            if (item.ItemClass != ChestClass || Data.GetChestDef(item.ItemId) is not { Type: not null } def)
                continue;
            var chest = CreateChest(item, def);
            // Replaces the MaxValue set by CreateChest; this must happen before SetChestUnlocking,
            // which would otherwise find no running chest.
            chest.StartUnlockingTimestamp = GetUnlockingStart(item, unlocking);
            Chests.Add(chest);
        }
        SetChestUnlocking();
        // Several running chests are only reported. SetChestUnlocking has already picked the last
        // of them in the list.
        if (Chests.Count(IsUnlocking) > 1)
            Log.Error("[UserData] - Detected multiple chests being unlocked simultaneously. Chests: "
                + Json.Write(items.FindAll(other => other.ItemClass == ChestClass))
                + ", unlockingChestsdata: " + Json.Write(unlocking));
    }

    /// <summary>
    /// A chest whose time is over no longer counts as unlocking, nor does one whose definition is
    /// not found.
    /// </summary>
    private static bool IsUnlocking(ChestData chest) =>
        chest.StartUnlockingTimestamp != DateTime.MaxValue
        && Data.GetChestDef(chest.Id) is { } def
        && def.GetUnlockTime(chest.StartUnlockingTimestamp) > Clock.UtcNow;

    private void ParseEggs(List<ItemInstanceData> items, List<UnlockingContainerData> unlocking)
    {
        foreach (var item in items)
        {
            if (item.ItemClass == EggClass && Data.GetEggDef(item.ItemId) is { } def)
                Eggs.Add(new()
                {
                    Name = def.Name,
                    Id = def.id.ToString(CultureInfo.InvariantCulture),
                    ItemInstanceId = item.ItemInstanceId,
                    ObtainedTimestamp = Clock.ToUtc(item.PurchaseDate ?? default),
                    StartUnlockingTimestamp = GetUnlockingStart(item, unlocking),
                });
        }
        // Sorted before the choice below, so that the egg obtained earliest wins among several
        // finished or several running ones. Eggs with equal times keep their inventory order.
        Eggs = [.. Eggs.OrderBy(egg => egg.ObtainedTimestamp)];
        SetEggUnlocking();
    }

    /// <summary>
    /// Matches by item instance, not by definition, so two chests of the same kind keep separate
    /// times.
    /// </summary>
    private static DateTime GetUnlockingStart(ItemInstanceData item, List<UnlockingContainerData> unlocking) =>
        unlocking.Find(entry => entry.containerItemInstanceId == item.ItemInstanceId) is { } entry
            ? GetStart(entry.startUnlockingTime)
            : DateTime.MaxValue;

    /// <summary>The keys are numbered from 1; the first missing number ends them.</summary>
    private static Dictionary<string, GeneratedChromaOption?[]> ReadGeneratedColours(Dictionary<string, string> custom)
    {
        const string Key = "skinGenChroma";
        var texts = new List<string>();
        // The number of texts read so far gives the next key: with keys 1, 2 and 4 present, the
        // loop stops at 3 and never reads 4.
        while (custom.TryGetValue($"{Key}{texts.Count + 1}", out var text))
            texts.Add(text);
        var colours = new Dictionary<string, GeneratedChromaOption?[]>();
        // The converted list itself is dropped; the result is gathered in colours as each text is
        // read.
        texts.ConvertUsable(Key, text =>
        {
            var stored = Json.Read<CompressedSkinGeneratedChromas>(text) ?? throw new FormatException("A generated colouring is missing.");
            var options = new GeneratedChromaOption?[SkinGeneratedChromas.OptionCount];
            // A failed read is logged but does not stop the entry: the options are stored as
            // TryRead left them.
            if (!SkinGeneratedChromas.TryRead(stored.O, options))
                Log.Error(
                    "SkinGeneratedChromas parse error: the list read from JSON doesn't have 3 entries ({0}) for skin {1}",
                    stored.O?.Length ?? 0, stored.S);
            // The first entry for a skin stays, and later ones for the same skin are ignored.
            colours.TryAdd(stored.S, options);
            return stored;
        });
        return colours;
    }
}
