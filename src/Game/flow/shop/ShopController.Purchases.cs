using MonsterFive.Engine;
using SocialServer.Common;

namespace MonsterFive;

/// <summary>Mirrors a purchase into the local player data, so that the menu shows it at once.</summary>
public partial class ShopController
{
    private const string ApplyLogPrefix = "[ShopController - ApplyPurchaseResult] - ";

    /// <summary>A monster was bought whose race is newer than the tables.</summary>
    private bool _hasBoughtNewRace;

    /// <summary>What cannot be applied is logged and skipped.</summary>
    public void ApplyPurchaseResult(PurchaseResultData resultData)
    {
        _hasBoughtNewRace = false;
        var chests = new List<string>();
        foreach (var item in resultData.grantedItems ?? [])
            ApplyGrantedItem(item, chests);
        UpdateCurrencies(resultData.currencySpent ?? []);
        UpdateMonstersExperience(resultData.experienceGained ?? []);
        MainMenuManager.Instance.OnUpdatePlayerData();
        PurchaseAppliedEvent.Raise(chests, _instigator);
        // Chests are being opened now. The next battle or launch brings the monster as well.
        if (_hasBoughtNewRace && chests.Count == 0)
            MainMenuManager.FetchNewContent();
    }

    private void ApplyGrantedItem(ItemInstanceData? item, List<string> chests)
    {
        var definition = GameDataManager.Instance.Catalog
            .Find(entry => string.Equals(entry.ItemId, item?.ItemId, StringComparison.OrdinalIgnoreCase));
        if (item == null || definition == null)
        {
            Log.Error($"{ApplyLogPrefix}item {item?.ItemId} granted but it is not in the catalogue");
            return;
        }
        switch (definition.ItemClass)
        {
            case UserData.MonsterClass:
                AddMonster(item);
                break;
            case UserData.MonsterSkinClass:
                User.MonsterSkins.Add(new() { Id = item.ItemId[ItemIds.MonsterSkinPrefix.Length..], ItemInstanceId = item.ItemInstanceId });
                break;
            case UserData.BundleClass:
                MainMenuManager.Instance.ProcessBundle(definition, _instigator);
                break;
            case UserData.ChestClass:
                AddChest(item, definition, chests);
                break;
            default:
                Log.Error($"{ApplyLogPrefix}item {item.ItemId} granted but we are not handling its class {item.ItemClass}");
                break;
        }
    }

    private void AddMonster(ItemInstanceData item)
    {
        if (UserData.ParseMonsterItem(item, GameDataManager.Instance.MonsterDefs) is { } monster)
        {
            User.MonsterPool.Add(monster);
            return;
        }
        Log.Error($"{ApplyLogPrefix}error parsing monster {item.ItemId} ");
        _hasBoughtNewRace = true;
    }

    private static void AddChest(ItemInstanceData item, ItemDefinition definition, List<string> chests)
    {
        if (GameDataManager.Instance.GetChestDef(definition.ItemId) is not { } chestDef)
        {
            Log.Error($"{ApplyLogPrefix}chest {item.ItemId} granted but it has no definition");
            return;
        }
        var chest = UserData.CreateChest(item, chestDef);
        chest.Id = definition.ItemId;
        User.Chests.Add(chest);
        chests.Add(item.ItemInstanceId);
    }

    private static void UpdateCurrencies(Dictionary<string, int> spent)
    {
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
