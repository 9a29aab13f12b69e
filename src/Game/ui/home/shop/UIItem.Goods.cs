/*
 * Fills in the name and picture of the card's goods. OnUserdDataChanged calls InitializeStandard
 * on each refresh, so these steps must bear being repeated. A picture named by the item wins;
 * otherwise the kind of goods picks one method, which may also replace the name. Candy takes a
 * path of its own: UpdateExp stores the fed race, and OnExperienceGained later uses it to pick the
 * gains that fill the bar.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The name and picture of each kind of goods.</summary>
public partial class UIItem
{
    /// <summary>The race that an experience card feeds.</summary>
    private string? _expMonsterRaceId;

    public async Task InitializeStandard(Item item)
    {
        // The item's own name appears only together with a subtitle; the methods below may
        // overwrite it.
        _face.Name.Text = string.IsNullOrEmpty(item.Subtitle) ? "" : ShopGoods.GetHeading(item.Name);
        // A picture that fails to load does not end the method: the kind of goods then supplies
        // one.
        if (!string.IsNullOrEmpty(item.ImageAsset) && ShowPicture(item.ImageAsset))
            return;
        if (item.IsMonster())
            ShowMonster(item);
        else if (item.IsSkin())
            ShowSkin(item);
        else if (item.IsChest())
            ShowChest(item);
        else if (item.IsExperience())
            await UpdateExp();
        else
            ShowBundle(item);
    }

    public async Task UpdateExp()
    {
        if (_itemDescription is not { } item)
            return;
        // Found again at each refresh, because the monster may have evolved into another race
        // since.
        _expMonsterRaceId = item.GetFedRaceId();
        if (_expMonsterRaceId == null || !Data.MonsterDefs.ContainsKey(_expMonsterRaceId))
            return;
        if (Data.BundleDefs.Find(def => item.HasId(ItemIds.BundlePrefix + def.id)) is { } bundle)
            _face.Name.Text = $"EXP x{bundle.candiesReward}";
        else
            Log.Error("[UIItem] - no bundle def found for exp item " + item.ItemId);

        // A player without such a monster sees one of level 1, made for display and not added to
        // the pool.
        var monster = item.FindFedMonster() ?? new MonsterData { monsterRaceID = _expMonsterRaceId, level = 1 };
        _face.IsMonster = true;
        _face.Candy.ShowCandyOf(monster, hasSounds: true);
        // A selected skin counts only if it names a race; otherwise the head is built from the
        // monster's race alone.
        await _face.Head.ShowMonster(monster.SelectedSkinData is { monsterRaceId.Length: > 0 } skin ? skin : new(monster.monsterRaceID, ""));
    }

    /// <param name="experienceGained">Candy by race id; any race of the card's family counts.</param>
    public virtual void OnExperienceGained(Dictionary<string, int> experienceGained)
    {
        // Stays null on cards of other goods, so they ignore gains.
        if (_expMonsterRaceId == null)
            return;
        foreach (var (race, amount) in experienceGained)
        {
            // Gains may be keyed by another race of the family. If the card holds the evolved race
            // B and the gain names A, the player's monster of A's family is B, and the gain
            // counts.
            if (race == _expMonsterRaceId || User.FindMonsterOfFamily(race)?.monsterRaceID == _expMonsterRaceId)
                _face.Candy.AddValue(amount, time: 1, delay: 0);
        }
    }

    /// <param name="details">For the log, when there is no such picture.</param>
    /// <returns>Whether there is one.</returns>
    private bool ShowPicture(string address, string details = "")
    {
        var sprite = Assets.Get<Sprite>(address);
        if (sprite == null)
            Log.Error("[UIItem] - ImageAsset load failed" + details);
        // A failed load clears the former picture, so a reused card does not keep showing an old
        // one.
        _face.Picture.Sprite = sprite ?? Widgets.Nothing;
        return sprite != null;
    }

    private void ShowMonster(Item item)
    {
        var race = item.GetRaceId();
        // Without a catalogue entry or a definition of the race, name and picture stay as they
        // are.
        if (item.FindDefinition() == null || !Data.MonsterDefs.TryGetValue(race, out var def))
            return;
        _face.Name.Text = def.name;
        if (Data.GetBaseSkinForMonster(race) is { } family)
            ShowPicture($"FrontSprites/{family.Id}_{race}.png");
        else
            _face.Picture.Sprite = MonsterAssets.Placeholder;
    }

    /// <summary>Shown on one of the player's monsters, if any can wear it.</summary>
    private void ShowSkin(Item item)
    {
        if (item.FindSkinFamily() is not { } family)
            return;
        // Races that are disabled or have no definition drop out here, as a missing definition
        // does not match the pattern.
        var races = family.SkinDefs.Keys.Where(id => Data.MonsterDefs.GetValueOrDefault(id) is { disabled: 0 }).ToList();
        var race = races.Find(id => User.MonsterPool.Exists(monster => monster.monsterRaceID == id));
        if (race == null)
        {
            Log.Warning("[UIItem] - no monster found in pool for offered skin " + family.Id);
            // With no owned race the last enabled one models the skin; if there is none either,
            // race stays null and only the family's name is shown.
            race = races.LastOrDefault();
        }
        _face.Name.Text = LocalizationManager.GetLocalizedValue(race == null ? family.LocalizedName : family.GetNameKey(race));
        if (race == null)
            return;
        var address = $"FrontSprites/{family.Id}_{race}.png";
        Log.Info("[UIItem] - loading at address: " + address);
        ShowPicture(address, ", address: " + address);
    }

    private void ShowChest(Item item)
    {
        if (item.FindChest() is not { } chest)
            return;
        _face.Name.Text = LocalizationManager.GetLocalizedValue(chest.chestName);
        _face.Picture.Sprite = Data.GetPicture(chest);
    }

    private void ShowBundle(Item item)
    {
        if (item.FindDefinition() is not { } definition)
            return;
        _face.Name.Text = ShopGoods.GetHeading(definition.DisplayName);
        if (definition.ItemClass != UserData.BundleClass)
            return;
        // The last currency in the order of Currencies.All with an amount wins: amounts 0, 500, 20
        // give 20. If all are 0 the result is 0, and the display name set above stays.
        var amount = Currencies.All.Select(definition.GetBundledCurrency).LastOrDefault(bundled => bundled != 0);
        if (amount != 0)
            _face.Name.Text = CounterFace.Format((int)amount);
        _face.Picture.Sprite = GameDataManager.GetIconForBundle(definition.ItemId) ?? Widgets.Nothing;
    }
}
