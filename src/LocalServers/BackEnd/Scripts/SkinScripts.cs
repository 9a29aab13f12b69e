/*
 * Sells skins for gems and draws random colours for a monster's skin for rainbow stones. A
 * purchase grants a catalogue item to the player, while colours are saved in the monster's own
 * custom data, one numbered entry per skin. ReRollColours finds the monster and skin, checks and
 * charges, then replaces one option of that entry through MonsterScripts.Save.
 */
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Buying skins and drawing new colours for them.</summary>
internal static class SkinScripts
{
    public static BuyShopItemResponse Purchase(PlayerRecord player, Arguments arguments)
    {
        var skin = Catalogue.Find(arguments.Text("itemId"));
        if (skin?.ItemClass != UserData.MonsterSkinClass || skin.VirtualCurrencyPrices?.GetValueOrDefault(Currencies.Gems) is not { } price)
            throw new ScriptRefusedException("This skin is not for sale");
        // Ownership is checked before payment, so a repeated purchase costs nothing.
        if (player.Owns(skin.ItemId))
            throw new ScriptRefusedException("This skin is bought already");
        if (!player.TryPay(Currencies.Gems, (int)price))
            throw new ScriptRefusedException("Not enough gems");
        return new() { success = true, message = "", grantedItem = player.Grant(skin.ItemId) };
    }

    public static SimpleBackendResult ReRollColours(PlayerRecord player, Arguments arguments)
    {
        var (item, monster) = MonsterScripts.Find(player, arguments);
        // The game counts options from 1, the saved array from 0: option 3 is stored at 2.
        var option = arguments.Number("optionIndex") - 1;
        var skinId = arguments.Text("skinId");
        var family = GameDataManager.Instance.MonsterSkinDefs.Find(family => family.Id == skinId);
        if (family?.SkinDefs.GetValueOrDefault(monster.monsterRaceID) is not { } skin
            || option is < 0 or >= SkinGeneratedChromas.OptionCount)
            throw new ScriptRefusedException("There are no such colours");
        // Base skins and skins without a gem price can be recoloured without owning an item.
        if (!family.IsBaseSkin && family.GemsPrice > 0 && !player.Owns(ItemIds.MonsterSkinPrefix + family.Id))
            throw new ScriptRefusedException("This skin is not bought yet");
        if (!player.TryPay(Currencies.RainbowStones, family.ColorReRollPrice))
            throw new ScriptRefusedException("Not enough rainbow stones");
        var (key, saved) = FindSaved(item, skinId);
        var colours = Json.Write(DrawNew(skin.Chromas, saved.O));
        saved.O[option] = colours;
        return MonsterScripts.Save(player, item, key, Json.Write(saved), message: colours);
    }

    /// <summary>Colours that differ at a glance from the skin's own and from those that the monster has already.</summary>
    private static int[] DrawNew(List<Chroma> sets, IEnumerable<string> owned)
    {
        const int tries = 50;
        // Empty texts are options not drawn yet. The pair (0, 0) stands for the skin's own look,
        // so it is avoided even on the first draw.
        var known = owned.Where(text => text != "").Select(text => Json.Read<int[]>(text)!).Select(Body).Append((0, 0)).ToList();
        var colours = Draw(sets);
        // The limit keeps a skin with few combinations from looping forever; after 50 redraws a
        // known look is accepted.
        for (var i = 0; i < tries && known.Contains(Body(colours)); i++)
            colours = Draw(sets);
        return colours;

        // Only the set and its first colour are compared: [1, 2, 0, 3, 1] and [1, 2, 4, 0, 0]
        // count as the same look.
        static (int Set, int First) Body(int[] colours) => (colours[0], colours[1]);
    }

    /// <summary>A colour set by its chance, and one colour from each of its lists.</summary>
    private static int[] Draw(List<Chroma> sets)
    {
        // Scaling by the sum means chances need not add up to 1 or 100. With 50, 30 and 20, a draw
        // of 60 passes the first set, leaves 10 and stops at index 1.
        var chance = Random.Shared.NextSingle() * sets.Sum(set => set.probability);
        var index = 0;
        // The last set is never tested, so rounding cannot push the index past the end.
        for (; index < sets.Count - 1 && chance >= sets[index].probability; index++)
            chance -= sets[index].probability;
        var lists = new[] { sets[index].color1, sets[index].color2, sets[index].color3, sets[index].color4 };
        // The result holds indices, not colours: the set, then one per list. An empty list gives
        // 0.
        return [index, .. lists.Select(colours => Random.Shared.Next(colours.Count))];
    }

    /// <summary>What the monster keeps for a skin; the keys are numbered from 1 without gaps.</summary>
    private static (string Key, CompressedSkinGeneratedChromas Saved) FindSaved(ItemInstanceData item, string skinId)
    {
        for (var number = 1; ; number++)
        {
            // The search ends at the first unused key, which then becomes the new entry's key. A
            // gap would hide the entries after it.
            var key = $"skinGenChroma{number}";
            if (item.CustomData?.GetValueOrDefault(key) is not { } text)
                return (key, new() { S = skinId, O = ["", "", ""] });
            if (Json.Read<CompressedSkinGeneratedChromas>(text) is { } saved && saved.S == skinId)
                return (key, saved);
        }
    }
}
