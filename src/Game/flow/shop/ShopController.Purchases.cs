/*
 * Applies the granted items, the spent currency and the gained candy of a purchase to the local
 * user data and the purse. ApplyPurchaseResult does so both for a purchase that BuyItemAsync has
 * awaited and for one whose answer came late. It changes the data first, and only then refreshes
 * the menu and raises PurchaseAppliedEvent with the chests that AddChest has collected. A monster
 * that cannot be parsed makes it restart for new content, unless chests were granted too.
 */
using MonsterFive.Engine;
using SocialServer.Common;

namespace MonsterFive;

/// <summary>Mirrors a purchase into the local player data, so that the menu shows it at once.</summary>
public partial class ShopController
{
    private const string ApplyLogPrefix = "[ShopController - ApplyPurchaseResult] - ";

    /// <summary>What cannot be applied is logged and skipped.</summary>
    /// <param name="instigator">The screen element from which the rewards fly.</param>
    public void ApplyPurchaseResult(PurchaseResultData resultData, SceneObject? instigator = null)
    {
        var chests = new List<string>();
        var hasNewRace = false;
        // The operator |= calls ApplyGrantedItem for every item. A short-circuiting || would skip
        // the items after the first new race.
        foreach (var item in resultData.grantedItems ?? [])
            hasNewRace |= !ApplyGrantedItem(item, chests, instigator);
        UpdateCurrencies(resultData.currencySpent ?? []);
        UpdateMonstersExperience(resultData.experienceGained ?? []);
        MainMenuManager.Instance.OnUpdatePlayerData();
        PurchaseAppliedEvent.Raise(chests, instigator);
        // Chests are being opened now. The next battle or launch brings the monster as well.
        if (hasNewRace && chests.Count == 0)
            MainMenuManager.RestartForNewContent();
    }

    /// <returns>False for a monster whose race is newer than the tables.</returns>
    private static bool ApplyGrantedItem(ItemInstanceData? item, List<string> chests, SceneObject? instigator)
    {
        // A null item only yields a null id here, and the check below then logs it instead of
        // letting it throw.
        var definition = GameDataManager.Instance.Catalog
            .Find(entry => string.Equals(entry.ItemId, item?.ItemId, StringComparison.OrdinalIgnoreCase));
        if (item == null || definition == null)
        {
            Log.Error($"{ApplyLogPrefix}item {item?.ItemId} granted but it is not in the catalogue");
            // True although nothing was added: false is kept for monsters, since it can lead to a
            // restart.
            return true;
        }
        switch (definition.ItemClass)
        {
            case UserData.MonsterClass:
                return TryAddMonster(item);
            case UserData.MonsterSkinClass:
                // The skin's id is the item id without its prefix. As many characters as the
                // prefix has are cut off unchecked, so items of this class must carry it.
                User.MonsterSkins.Add(new() { Id = item.ItemId[ItemIds.MonsterSkinPrefix.Length..], ItemInstanceId = item.ItemInstanceId });
                break;
            case UserData.BundleClass:
                MainMenuManager.Instance.ProcessBundle(definition, instigator);
                break;
            case UserData.ChestClass:
                AddChest(item, definition, chests);
                break;
            default:
                Log.Error($"{ApplyLogPrefix}item {item.ItemId} granted but we are not handling its class {item.ItemClass}");
                break;
        }
        return true;
    }

    private static bool TryAddMonster(ItemInstanceData item)
    {
        if (UserData.ParseMonsterItem(item, GameDataManager.Instance.MonsterDefs) is { } monster)
        {
            User.MonsterPool.Add(monster);
            return true;
        }
        Log.Error($"{ApplyLogPrefix}error parsing monster {item.ItemId} ");
        return false;
    }

    private static void AddChest(ItemInstanceData item, ItemDefinition definition, List<string> chests)
    {
        // A chest without a definition is neither added to the player's chests nor reported as one
        // to open.
        if (GameDataManager.Instance.GetChestDef(definition.ItemId) is not { } chestDef)
        {
            Log.Error($"{ApplyLogPrefix}chest {item.ItemId} granted but it has no definition");
            return;
        }
        var chest = UserData.CreateChest(item, chestDef);
        // Takes the catalogue's spelling of the id, which may differ in case from the item's
        // because the catalogue search ignores case.
        chest.Id = definition.ItemId;
        User.Chests.Add(chest);
        chests.Add(item.ItemInstanceId);
    }

    private static void UpdateCurrencies(Dictionary<string, int> spent)
    {
        // Amounts spent arrive as positive numbers and are negated here. A currency that is
        // missing counts as 0: {Gold: 50} would change gold by -50 and gems by 0.
        foreach (var currency in new[] { Currencies.Gold, Currencies.Gems })
            Purse.Add(currency, -spent.GetValueOrDefault(currency));
    }

    private static void UpdateMonstersExperience(Dictionary<string, int> gained)
    {
        foreach (var (race, candy) in gained)
        {
            if (User.FindMonsterOfFamily(race) is { } monster)
                monster.totalCandy += candy;
            else
                Log.Error($"{ApplyLogPrefix}trying to apply exp to {race}, but not found in monster pool");
        }
    }
}
