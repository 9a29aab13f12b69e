/*
 * Checks rules inside and between the content tables that a plain lookup of references can't show,
 * such as rising values, row order, opening times and fair prices. The tests read the tables
 * through _content, gather broken rules in _faults with the row's place, and report them together
 * through AssertNone at their end. Plain asserts stand where a whole list or file is judged, and
 * these stop the test at once. The private helpers at the end join tables: bundles to shop items,
 * and skills to races.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>What the tables must keep to beyond their references, because code, servers or the tutorial rely on it.</summary>
public class ContentRuleTests
{
    private readonly GameContent _content = new();
    private readonly ContentFaults _faults = new();

    [Fact]
    public void RanksAndSeasonsRise()
    {
        for (var i = 0; i < _content.Ranks.Count; i++)
        {
            var (place, rank) = _content.Ranks[i];
            // The row's position sets its arena: row 0 must be arena 1 with 0 points, row 1 arena
            // 2 with more than 0. Equal points are a fault, as two arenas would then start at the
            // same fame.
            if (rank.arena != i + 1 || (i == 0 ? rank.minRankPoints != 0 : rank.minRankPoints <= _content.Ranks[i - 1].Value.minRankPoints))
                _faults.Add(place, "arenas number from 1 without gaps, rising from 0 fame");
        }
        // Zipping the list with itself moved by one gives neighbouring pairs; the later row of a
        // pair gets the fault. Equal fame fails as well.
        foreach (var (before, after) in _content.SeasonEnds.Zip(_content.SeasonEnds.Skip(1)))
            if (after.Value.minFame <= before.Value.minFame)
                _faults.Add(after.Place, "fame must rise from row to row");
        _faults.AssertNone();
    }

    [Fact]
    public void EveryRaceCanPlay()
    {
        foreach (var (place, race) in _content.Monsters)
        {
            // The checks below go by position in this list, so the order of a race's rows in the
            // table matters: the first is the beginner's button, the fourth the turbo.
            var skills = SkillsOf(race.monsterRaceID);
            // All conditions must hold for the same skill: level 1 or 2, no price and no turbo. A
            // free turbo doesn't count towards the three.
            if (skills.Count(skill => skill.MinLevel <= 2 && skill.Price == 0 && !IsTurbo(skill)) < 3)
                _faults.Add(place, "a bot of level 2 needs three free skills");
            if (skills.Count < 4 || !IsTurbo(skills[3]))
                _faults.Add(place, "the fourth skill row must be the turbo");
            if (!_content.Skills.Exists(skill => skill.Value.id == skills[0].SkillId && skill.Value.DoesDamage))
                _faults.Add(place, "a beginner's first button must attack");
            if (!_content.StylesOfRaces.Any(row => row.Value.MonsterRaceID == race.monsterRaceID && row.Value.MinLevel == 1))
                _faults.Add(place, "without a style of level 1 the turbo never gets ready");
            // The range alone would let two races share an id. Together with the check for unique
            // races in ContentTests it leaves no gaps: three different ids between 1 and 3 can
            // only be 1, 2 and 3.
            if (!ushort.TryParse(race.monsterRaceID, out var id) || id < 1 || id > _content.Monsters.Count)
                _faults.Add(place, "race ids count from 1 without gaps, or the drawings behind a gap are never found");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void EvolutionLosesNothing()
    {
        foreach (var (place, evolution) in _content.Evolutions)
        {
            // The next link is the row that starts from the evolved race; it is null at the end of
            // a chain. If 1 becomes 2 at level 20, then 2 may become 3 at level 21 but not at 20,
            // and the fault names the later row.
            var next = _content.Evolutions.Find(row => row.Value.monsterRaceID == evolution.evoMonsterRaceID);
            if (next != null && next.Value.evoLevel <= evolution.evoLevel)
                _faults.Add(next.Place, "levels must rise along a chain");
            // Only the skill's id is compared. A skill that the evolved race has at another level
            // or price still counts as kept.
            var kept = SkillsOf(evolution.evoMonsterRaceID).Select(skill => skill.SkillId).ToHashSet();
            foreach (var skill in SkillsOf(evolution.monsterRaceID).Where(skill => !kept.Contains(skill.SkillId)))
                _faults.Add(place, $"skill {skill.SkillId} would be lost");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void ChestsAndEggsOpenWhenTheirScreensExpect()
    {
        var training = _content.Chests.Where(row => row.Value.chestName.Contains("TC")).ToList();
        // Compares names and order, so adding, removing or moving a training chest in the table
        // fails here, before the other rules run.
        Assert.Equal(["TC1_CHN", "TC4_CHN", "TC7_CHN", "TC11_CHN", "TC14_CHN"], training.Select(row => row.Value.chestName));
        _faults.Require(training, chest => chest.unlockTimeInSeconds <= 5, "the tutorial waits 5 seconds");
        // Only eggs with ids up to 3 are held to the tutorial's wait; later eggs may take longer.
        _faults.Require(_content.Eggs, egg => egg.id > 3 || egg.unlockTimeInSeconds <= 5, "the tutorial waits 5 seconds");

        // The training chests are left out so that the rules by chest type, such as the opening
        // time of battle chests, don't apply to them.
        var others = _content.Chests.Except(training).ToList();
        _faults.Require(
            others,
            chest => chest.chestType != "Battle" || chest.unlockTimeInSeconds == GameConfig.BATTLE_CHEST_OPENTIME_MINUTES * 60,
            "battle chests take the time that the configuration names");
        _faults.Require(others, chest => chest.chestType != "Daily" || chest.monstersToDefeat > 0, "the daily chest counts knock-outs");
        _faults.Require(_content.Chests, chest => chest.gold_Min <= chest.gold_Max && chest.gems_Min <= chest.gems_Max
            && chest.candy_Min <= chest.candy_Max && chest.stones_Min <= chest.stones_Max, "a minimum lies above its maximum");
        // Goes from ranks to chests, so it's the rank that gets the fault when no chest of type
        // "ad" has its arena.
        _faults.Require(
            _content.Ranks,
            rank => others.Exists(row => row.Value.chestType == "ad" && row.Value.arenaLevel == rank.arena),
            "no gift chest for this arena");
        _faults.AssertNone();
    }

    /// <summary>Each section hands out its own goods: it would take the price of others and give nothing.</summary>
    [Fact]
    public void TheShopSellsEverythingInItsSection()
    {
        // Maps every item that can be sold to the one section that may sell it. Bundles are split
        // by their reward: any candy puts them into shop_exp, none into shop_bundles. ToDictionary
        // throws on a repeated key, so ids must be unique within each kind.
        var sections = _content.Chests.Where(row => row.Value.chestType == "Shop")
            .Select(row => (ItemIds.ChestPrefix + row.Value.id, "shop_chests"))
            .Concat(_content.Bundles.Select(row =>
                (ItemIds.BundlePrefix + row.Value.id, row.Value.candiesReward > 0 ? "shop_exp" : "shop_bundles")))
            .Concat(_content.SkinFamilies.Select(row => (ItemIds.MonsterSkinPrefix + row.Value.Id, "shop_skins")))
            .ToDictionary();
        // Rows of the starter offer are exempt, as they hold goods that also have a section of
        // their own.
        foreach (var (place, item) in _content.ShopItems.Where(row => row.Value.section != "offer_start_name"))
        {
            // An unknown item gets "no section", which differs from the real section names and so
            // becomes a fault.
            var section = sections.GetValueOrDefault(item.itemId, "no section");
            if (item.section != section)
                _faults.Add(place, $"{item.itemId} belongs into {section}");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void TheShopsPricesAgreeWithEachOther()
    {
        var offered = _content.ShopItems.FindAll(row => row.Value.section == "offer_start_name");
        // Every row outside the offer is a single sale. The offer repeats items on purpose, so
        // uniqueness is asked of these rows alone.
        var single = _content.ShopItems.Except(offered).ToList();
        _faults.Require(_content.ShopItems, row => row.price > 0, "the price must be above 0");
        _faults.Unique(single, row => row.itemId, "the price of");
        _faults.Require(single, IsFairExchange, "money costs the other currency, and no less than it can be changed back into");
        // The first offered row sets the currency for the rest. It is read inside the rule, which
        // runs once per offered row, so an empty offer doesn't throw.
        _faults.Require(offered, row => row.currency == offered[0].Value.currency, "an offer has one price, so one currency");
        _faults.Require(
            offered,
            part => single.Exists(row => row.Value.section is "shop_chests" or "shop_bundles"
                && (row.Value.itemId, row.Value.currency) == (part.itemId, part.currency) && row.Value.price >= part.price),
            "what an offer holds costs as much or more without it, in the same currency");
        // Resolve compares keys as text, so id, price and currency must agree together. A skin
        // sold for 50 gems in the shop and 60 in the editor is reported as missing.
        _faults.Resolve(
            single.Where(row => row.Value.section == "shop_skins"),
            row => (row.itemId, row.price, row.currency),
            "the price in the skin editor",
            _content.SkinFamilies.Select(row => (object)(ItemIds.MonsterSkinPrefix + row.Value.Id, row.Value.GemsPrice, Currencies.Gems)));
        _faults.AssertNone();

        // Items that aren't bundles pass. A bundle bought with gems must give no gems, and one
        // bought with gold no gold. If the best offer is 100 gold for a gem, a bundle of 5 gems
        // must cost at least 500 gold, or players could trade in a circle and gain.
        bool IsFairExchange(ShopDef item) => FindBundle(item.itemId) is not { } bundle || (item.currency == Currencies.Gems
            ? bundle.gemsReward == 0
            : bundle.goldReward == 0 && bundle.gemsReward * GetGoldForAGem() <= item.price);
    }

    /// <summary>A chest's bargain is its candy for each gem. Gold is worth the gems for which the shop sells it.</summary>
    [Fact]
    public void ADearerChestIsTheBetterBargain()
    {
        // The highest gold reward for each gem among items priced in gems: 1000 gold for 10 gems
        // makes 100. Items without a gold reward count as 0.
        var goldForAGem = GetGoldForAGem();
        // Joins shop rows to chests by item id and sorts them by their price in gems. At 100 gold
        // a gem, a chest for 5000 gold costs 50 gems; with 100 to 200 candy it gives 150 on
        // average, so 3 for each gem.
        var chests = (
            from row in _content.ShopItems
            from chest in _content.Chests.Select(chest => chest.Value)
            let item = row.Value
            where item.section == "shop_chests" && item.itemId == ItemIds.ChestPrefix + chest.id
            let gems = item.currency == Currencies.Gems ? item.price : item.price / goldForAGem
            orderby gems
            select (row.Place, item.itemId, CandyForAGem: (chest.candy_Min + chest.candy_Max) / 2 / gems)).ToList();

        // Checking neighbours is enough: if no step falls, no dearer chest is worse than any
        // cheaper one. An equal bargain passes.
        foreach (var (cheaper, dearer) in chests.Zip(chests.Skip(1)))
        {
            if (dearer.CandyForAGem < cheaper.CandyForAGem)
                _faults.Add(dearer.Place, $"{dearer.itemId} gives less candy for its price than {cheaper.itemId}, which costs less");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void CurvesCoverEveryLevel()
    {
        // SequenceEqual compares order as well as content, so the levels must stand in the file
        // from 1 upwards without gaps.
        foreach (var curve in _content.LevelUpCurves.Concat(_content.GrowthCurves).Concat(_content.AttributePointCurves))
            if (!curve.Value.values.Keys.SequenceEqual(Enumerable.Range(1, GameConfig.MONSTER_MAXLEVEL)))
                _faults.Add(curve.Place, $"needs the levels 1 to {GameConfig.MONSTER_MAXLEVEL}");
        // Here the keys start at 0 and the length is free. Costs are totals compared with their
        // sorted copy: 0, 5, 5, 12 passes, while 0, 7, 5 fails.
        foreach (var curve in _content.AttributeCostCurves)
            if (!curve.Value.values.Keys.SequenceEqual(Enumerable.Range(0, curve.Value.values.Count))
                || !curve.Value.values.Values.SequenceEqual(curve.Value.values.Values.Order()))
                _faults.Add(curve.Place, "needs total costs from level 0 on, rising");
        Assert.Equal(2, _content.AttributeCostCurves.Count);
        _faults.AssertNone();
    }

    /// <summary>
    /// The check of the raw files splits them at each quotation mark, so pieces with an odd index
    /// lie inside quotes: a,"b c",d gives "b c" at index 1. This counts on quotes coming in pairs
    /// throughout the file.
    /// </summary>
    [Fact]
    public void SkillsAndBuffsHoldWhatTheirKindNeeds()
    {
        // Missing movement parameters count as a fault too, because comparing null with 0 gives
        // false.
        _faults.Require(
            _content.Skills,
            skill => skill.movementType != MovementType.Projectile || skill.projectileMovementParams?.projectileSpeed > 0,
            "a projectile needs a speed");
        // A lifetime of 0 is exempt from the comparison. For others, a step as long as the
        // lifetime still passes.
        _faults.Require(
            _content.Buffs,
            buff => buff.lifeTimeInSecs == 0 || buff.timeStepInSecs <= buff.lifeTimeInSecs,
            "the buff ends before its first step");

        // The exported tables are stripped of white space and comments, inside texts too.
        foreach (var file in new[] { GameConfig.SKILLDEFS_CSV_PATH, GameConfig.BUFF_DEFS_JSON_PATH })
            foreach (var (text, i) in Files.ReadText(file).Split('"').Select((text, i) => (text, i)))
                if (i % 2 == 1 && (text.Contains(' ') || text.Contains("//")))
                    _faults.Add(file, $"\"{text}\" would lose characters in the exported table");
        _faults.AssertNone();
    }

    [Fact]
    public void ServersHaveTheirOwnFiles()
    {
        var config = GameContent.Read("Assets/Data/config.json", JObject.Parse);
        Assert.NotEmpty(Json.Read<ShowRatePopupConfig>(config["SHOW_RATE_POPUP_CONFIG"]!)!.CriteriaData);
        Assert.DoesNotContain(config.Properties(), setting => setting.Name.StartsWith("TITLE_ID_")); // It would restart every client.
        // The style's description states this number in words for the player, so changing the
        // setting means changing that text in every language.
        var patience = (string)config["GAMEPLAY_CONFIG"]!["PATIENT_STYLE_TIMER"]!;
        Assert.All(
            _content.Languages,
            language => Assert.Contains(patience, language.Texts.Find(row => row.Value.Key == "style_1_desc")!.Value.Value));

        var news = GameContent.Read("Assets/Data/news.json", Json.Read<List<TitleNewsItem>>)!;
        Assert.Distinct(news.Select(item => item.NewsId));
        var spanishNews = GameContent.Read("Assets/Data/news.es.json", Json.Read<List<TitleNewsItem>>)!;
        // Compares the ids in order, so both news files must list the same items in the same
        // sequence.
        Assert.Equal(news.Select(item => item.NewsId), spanishNews.Select(item => item.NewsId));
        var bots = GameContent.Read("Assets/Data/botNames.json", Json.Read<List<string>>)!;
        Assert.Distinct(bots);
        Assert.NotEmpty(bots);
    }

    /// <summary>At the best price in the shop.</summary>
    private float GetGoldForAGem() => _content.ShopItems
        .Where(row => row.Value.currency == Currencies.Gems)
        .Max(row => (FindBundle(row.Value.itemId)?.goldReward ?? 0f) / row.Value.price);

    /// <summary>
    /// Null for an item that is no bundle, such as a chest or a skin; the callers count on that.
    /// </summary>
    private BundleDef? FindBundle(string itemId) =>
        _content.Bundles.Find(row => itemId == ItemIds.BundlePrefix + row.Value.id)?.Value;

    /// <summary>
    /// Keeps the order of the table, on which EveryRaceCanPlay relies for the first and fourth
    /// skill.
    /// </summary>
    private List<MonsterSkillDef> SkillsOf(string race) =>
        _content.SkillsOfRaces.Select(row => row.Value).Where(skill => skill.MonsterRaceID == race).ToList();

    /// <summary>
    /// The turbo flag stands on the skill, not on the race's row, so it's looked up by id. An
    /// unknown skill counts as no turbo.
    /// </summary>
    private bool IsTurbo(MonsterSkillDef row) => _content.Skills.Exists(skill => skill.Value.id == row.SkillId && skill.Value.isTurbo);
}
