/*
 * Checks that what the content tables name can be found: rows of other tables, classes, curves,
 * pictures, sounds, texts and font letters. Each test hands rows from _content to the rules of
 * _faults, which note a fault with its place and carry on, so one run shows every finding up to
 * the closing AssertNone. Tests must end with that call, or their faults pass unseen. The helpers
 * below the tests turn nested or loose values into ContentRow, so that the same rules fit them.
 * The class is partial because the regex for placeholders is generated.
 */
using System.Text.RegularExpressions;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>
/// Reads all of Assets and lists every broken reference, with its file and row.
/// A new kind of reference is one more call of <see cref="ContentFaults.Resolve"/>.
/// </summary>
public partial class ContentTests
{
    private readonly GameContent _content = new();
    private readonly ContentFaults _faults = new();

    private IEnumerable<object> Races => _content.Monsters.Select(row => row.Value.monsterRaceID);

    [Fact]
    public void TablesReferToWhatExists()
    {
        // The cast to object lets ids of a value type serve as known keys. Resolve compares them
        // as text, so the number 7 in one table matches "7" in another.
        var skills = _content.Skills.Select(row => (object)row.Value.id);
        var buffs = _content.Buffs.Select(row => row.Value.name).ToList();
        // Arena 0 has no row among the ranks, yet chests and bundles may name it, so it's added by
        // hand.
        var arenas = _content.Ranks.Select(row => (object)row.Value.arena).Append(0);

        _faults.Resolve(_content.SkillsOfRaces, row => row.MonsterRaceID, "race", Races);
        _faults.Resolve(_content.SkillsOfRaces, row => row.SkillId, "skill", skills);
        _faults.Resolve(_content.StylesOfRaces, row => row.MonsterRaceID, "race", Races);
        _faults.Resolve(_content.StylesOfRaces, row => row.StyleId, "style", _content.Styles.Select(row => (object)row.Value.id));
        _faults.Resolve(_content.Evolutions, row => row.monsterRaceID, "race", Races);
        _faults.Resolve(_content.Evolutions, row => row.evoMonsterRaceID, "race", Races);
        _faults.Resolve(_content.SeasonEnds, row => row.rewardChestID, "chest", _content.Chests.Select(row => (object)row.Value.id));
        _faults.Resolve(_content.Chests, row => row.arenaLevel, "arena", arenas);
        _faults.Resolve(_content.Bundles, row => row.arenaLevel, "arena", arenas);
        // A shop item carries a prefix that tells its kind, so the known ids are built with the
        // same prefixes. A plain chest id without its prefix counts as missing.
        _faults.Resolve(_content.ShopItems, row => row.itemId, "item",
        [
            .. _content.Chests.Select(row => ItemIds.ChestPrefix + row.Value.id),
            .. _content.Bundles.Select(row => ItemIds.BundlePrefix + row.Value.id),
            .. _content.SkinFamilies.Select(row => ItemIds.MonsterSkinPrefix + row.Value.Id),
        ]);
        _faults.Resolve(_content.ShopItems, row => row.currency, "currency", [Currencies.Gold, Currencies.Gems]);
        // A skill without a buff yields null, which Resolve skips; the empty text itself would be
        // reported as a missing buff.
        _faults.Resolve(_content.Skills, row => NullIfEmpty(row.buffName), "buff", buffs);
        _faults.Resolve(_content.Buffs, row => NullIfEmpty(row.buffProducedName), "buff", buffs);

        // An empty name is the base class.
        _faults.Require(
            _content.Skills, row => SkillFactory.Create(row.controllerScript) != null, "no class has the name of its controllerScript");
        _faults.Require(
            _content.Skills,
            row => SkillFactory.Create(row.auxControllerScript) != null,
            "no class has the name of its auxControllerScript");
        _faults.Require(
            _content.Buffs, row => BuffDebuffFactory.Create(row.controllerScript) != null, "no class has the name of its controllerScript");
        // Styles have no script column: the name itself picks the class, so renaming a style means
        // renaming it for StyleFactory too.
        _faults.Require(_content.Styles, row => StyleFactory.Create(row.name) != null, "no class has its name");

        _faults.Unique(_content.Monsters, row => row.monsterRaceID, "race");
        // A race evolves into one other at most. EvolutionLosesNothing relies on this when it
        // takes the first row it finds as the next link.
        _faults.Unique(_content.Evolutions, row => row.monsterRaceID, "evolution of race");
        _faults.Unique(_content.Skills, row => row.id, "skill");
        // Names must be unique besides the ids.
        _faults.Unique(_content.Skills, row => row.name, "skill");
        _faults.Unique(_content.Buffs, row => row.ID, "buff id");
        _faults.Unique(_content.Chests, row => row.id, "chest");
        _faults.Unique(_content.Eggs, row => row.id, "egg");
        _faults.Unique(_content.Bundles, row => row.id, "bundle");
        _faults.Unique(_content.Styles, row => row.id, "style");
        _faults.AssertNone();
    }

    [Fact]
    public void CurvesExist()
    {
        // Monsters name a curve by its position in the list, not by a key. With three curves, 0 to
        // 2 are known; inserting one in the middle shifts the meaning of later numbers without any
        // fault here.
        _faults.Resolve(_content.Monsters, row => row.levelUpCurve, "level-up curve", Positions(_content.LevelUpCurves));
        // Gold costs are taken from the same list as the level-up curves.
        _faults.Resolve(_content.Monsters, row => row.goldLevelUpCurve, "level-up curve", Positions(_content.LevelUpCurves));
        _faults.Resolve(_content.Monsters, row => row.attributePointsCurve, "point curve", Positions(_content.AttributePointCurves));
        _faults.Resolve(_content.Monsters, row => row.hpGrowthCurve, "growth curve", Positions(_content.GrowthCurves));
        _faults.Resolve(_content.Monsters, row => row.mpGrowthCurve, "growth curve", Positions(_content.GrowthCurves));
        _faults.Resolve(_content.Monsters, row => row.energyRecoverGrowthCurve, "growth curve", Positions(_content.GrowthCurves));

        // A movement is known by its file name without the extension, so renaming the file breaks
        // the rows that use it.
        var movements = _content.Movements.Select(row => Path.GetFileNameWithoutExtension(row.Place)).ToList();
        // Asserted apart from the tables, so this movement must stay even if no row names it.
        Assert.Contains("Melee_Standard", movements);
        _faults.Require(
            _content.Movements, movement => movement.curveY.Length == 1 && movement.curveZ.Length == 1, "a movement runs from 0 to 1");
        // Unlike skills and buffs below, a monster's melee movement isn't passed through
        // NullIfEmpty, so an empty name is a fault.
        _faults.Resolve(_content.Monsters, row => row.mov_melee_curveName, "movement", movements);
        _faults.Resolve(_content.Skills, row => NullIfEmpty(row.movementParams?.curveName), "movement", movements);
        _faults.Resolve(_content.Buffs, row => NullIfEmpty(row.movementParams?.curveName), "movement", movements);
        _faults.AssertNone();

        static IEnumerable<object> Positions(List<ContentRow<CurveData>> curves) => Enumerable.Range(0, curves.Count).Cast<object>();
    }

    [Fact]
    public void EveryRaceAndArenaHasItsLook()
    {
        // Makes one row for each skin of each family and adds the race to the place, so that a
        // fault points to the entry and not just to the family.
        var skins = _content.SkinFamilies.SelectMany(family => family.Value.SkinDefs
            .Select(skin => new ContentRow<KeyValuePair<string, MonsterSkinDef>>($"{family.Place}, {skin.Key}", skin))).ToList();
        // The races that have an entry in at least one family marked as base skin.
        var bornWith = _content.SkinFamilies.Where(family => family.Value.IsBaseSkin).SelectMany(family => family.Value.SkinDefs.Keys);

        _faults.Resolve(_content.Monsters, row => row.monsterRaceID, "base skin of race", bornWith);
        // Runs the lookup the other way round: each family must hold an entry for every monster.
        // Adding a race therefore means adding it to all families.
        foreach (var (place, family) in _content.SkinFamilies)
            _faults.Resolve(_content.Monsters, row => row.monsterRaceID, $"in {place}, the entry", family.SkinDefs.Keys);
        // The reverse of the check above: a family may not hold an entry for a race that doesn't
        // exist.
        _faults.Resolve(skins, skin => skin.Key, "race", Races);
        _faults.Require(
            skins,
            skin => NamesDrawingsOf(skin.Value, skin.Key),
            "must name its own race's drawings: Monsters/<id>_front, _back and _head");
        _faults.Require(skins, skin => skin.Value.Customizable, "needs two colour sets, or its colours cannot be changed");
        // The product is 0 as soon as one list is empty: 3 * 2 * 0 * 1 = 0. All four colours of
        // every set need at least one choice.
        _faults.Require(
            skins,
            skin => skin.Value.Chromas.All(set => set.color1.Count * set.color2.Count * set.color3.Count * set.color4.Count > 0),
            "a colour list is empty");

        // Only ranks are checked, so a stage for an arena without a rank is no fault.
        _faults.Resolve(_content.Ranks, row => row.arena, "stage of arena", _content.Stages.defs.Select(stage => stage.arenaId));
        Assert.True(_content.Stages.defaultStage.scene.IsSet);
        Assert.True(_content.Trainers.DefaultMale.IsValid() && _content.Trainers.DefaultFemale.IsValid());
        _faults.AssertNone();
    }

    [Fact]
    public void EveryRaceHasAVoice()
    {
        // The sound is found by the monster's name, not its race id, so renaming a monster needs a
        // new sound file as well.
        foreach (var (place, race) in _content.Monsters.Where(row => !Assets.Has<AudioClip>($"MonsterSounds/{row.Value.name}")))
            _faults.Add(place, $"the voice is missing; in art/sounds, run: node make.js {race.name}");
        _faults.AssertNone();
    }

    [Fact]
    public void PicturesExist()
    {
        foreach (var side in new[] { "front", "back", "head" })
        {
            // Each of the three sides needs its drawing and a mask beside it, so a race has six
            // pictures here.
            Picture(_content.Monsters, race => $"Art/Monsters/{race.monsterRaceID}_{side}");
            Picture(_content.Monsters, race => $"Art/Monsters/{race.monsterRaceID}_{side}_mask");
        }
        // Only drawings whose source has an element with an id starting with "eye" need a picture
        // with closed eyes. The race is the folder's name up to the first underscore: front.svg in
        // a folder "1_x" asks for Art/Monsters/1_front_closed.
        Picture(FindDrawingsWithEyes(), drawing => $"Art/Monsters/{drawing}_closed");
        // Every pair of family and race has a front sprite of its own; the fault is placed at the
        // family.
        foreach (var (place, family) in _content.SkinFamilies)
            Picture(family.SkinDefs.Keys.Select(race => new ContentRow<string>(place, race)), race => $"FrontSprites/{family.Id}_{race}");
        // Icon numbers are padded to three digits, so icon 7 is looked up as 007.
        Picture(_content.Skills, skill => $"Art/skillIcons_2/{skill.icon:000}");
        Picture(_content.Buffs, buff => $"Art/skillIcons_2/{buff.icon:000}");
        Picture(_content.Styles, style => $"Art/UI/style_icon_{style.name}");
        Picture(_content.Chests, chest => $"Art/Chests/{chest.sprite}");
        Picture(_content.Chests, chest => $"Art/ChestsOpen/{chest.sprite}");
        ChestController.Register();
        _faults.Require(
            _content.Chests, chest => Assets.Has<Template>($"Prefabs/{chest.sprite}.prefab"), "its sprite has no template for the opening");
        Picture(_content.Eggs, egg => $"Art/Eggs/{egg.Sprite}");
        Picture(_content.Bundles, bundle => $"Art/Bundles/Bundle_{bundle.id}");
        Picture(_content.Ranks, rank => $"MenuBackgrounds/arena{rank.arena}.jpg");
        // These addresses come from no table, so the overload for plain texts gives them the place
        // "code". The ranges cover the numbers 0 to 3; a further trainer or currency picture has
        // to be added here.
        Picture(
            [
                .. Enum.GetValues<MonsterDef.Attribute>().Select(attribute => $"Art/attributeIcons/{(int)attribute:000}"),
                .. Enumerable.Range(0, 4).Select(trainer => $"Art/Trainers/trainer_{trainer}"),
                .. Enumerable.Range(0, 4).Select(currency => $"ui_icons/{currency}"),
                "MenuBackgrounds/arena0.jpg", "MenuBackgrounds/arena1.jpg", "Art/Chests/chest_1",
                "Art/Eggs/Egg_01", "Art/Eggs/Egg_03", "Art/UI/Lock-512", "Art/circle",
            ]);
        _faults.AssertNone();
    }

    [Fact]
    public void EveryTextExistsInEveryLanguage()
    {
        foreach (var language in _content.Languages)
        {
            var keys = language.Texts.Select(row => row.Value.Key).ToList();
            // Serves as the kind in the message, so a key missing from a file named "en" reads: en
            // text "key" is missing.
            var text = Path.GetFileNameWithoutExtension(language.File) + " text";
            // Keys that the code itself uses have no row in a table, so each is wrapped in one
            // with the place "code".
            _faults.Resolve(TextKeys.All.Select(key => new ContentRow<string>("code", key)), key => key, text, keys);
            _faults.Resolve(_content.Ranks, row => row.localizedNameKey, text, keys);
            _faults.Resolve(_content.Styles, row => row.displayName, text, keys);
            _faults.Resolve(_content.Styles, row => row.description, text, keys);
            _faults.Resolve(_content.Chests, row => row.chestName, text, keys);
            _faults.Resolve(_content.Chests, row => row.description, text, keys);
            _faults.Resolve(_content.Bundles, row => row.bundleName, text, keys);
            _faults.Resolve(_content.Eggs, row => row.Name, text, keys);
            _faults.Resolve(_content.ShopItems, row => row.section, text, keys);
            _faults.Resolve(_content.Monsters, row => row.localizedDescription, text, keys);
            _faults.Resolve(_content.Skills, row => row.localizedName, text, keys);
            _faults.Resolve(_content.Skills, row => row.localizedDescription, text, keys);
            _faults.Resolve(_content.Buffs, row => NullIfEmpty(row.iconText), text, keys);
            _faults.Resolve(_content.SkinFamilies, row => row.LocalizedName, text, keys);
            _faults.Resolve(ScalingRules(), row => row.localizedParamName, text, keys);

            // A key that only one language has is missing in the others.
            foreach (var other in _content.Languages)
                _faults.Resolve(other.Texts, row => row.Key, text, keys);
            // Besides the report here, other tests build dictionaries from these keys and would
            // throw on a repeated one.
            _faults.Unique(language.Texts, row => row.Key, "text");
            // Length is counted without trimming, so a text of a single space isn't empty.
            _faults.Require(language.Texts, row => row.Value.Length > 0, "the text is empty; one character alone needs quotes");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void TranslationsKeepThePlaceholders()
    {
        // The first language is the standard for the others. Each text is reduced to its
        // placeholders, joined into one string that can be compared directly.
        var first = _content.Languages[0].Texts.ToDictionary(row => row.Value.Key, row => Placeholders(row.Value.Value));
        // A key that the first language lacks passes here, because EveryTextExistsInEveryLanguage
        // reports it already.
        foreach (var language in _content.Languages.Skip(1))
            _faults.Require(language.Texts, row => !first.TryGetValue(row.Key, out var same) || same == Placeholders(row.Value),
                $"not the placeholders of {_content.Languages[0].File}");
        _faults.AssertNone();

        // Sorting lets a translation change the order of words: "{0} for {1}" and "{1}: {0}" both
        // become "{0} {1}". Repeats count, so using {0} twice where the first language has it once
        // is a fault.
        static string Placeholders(string text) => string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Order());
    }

    [Fact]
    public void SkillDescriptionsNameValuesThatExist()
    {
        var buffs = _content.Buffs.ToDictionary(row => row.Value.ID, row => row.Value);
        // Indexes each language's texts by key but keeps the whole row, because a fault needs the
        // place of the text and not that of the skill.
        foreach (var texts in _content.Languages.Select(language => language.Texts.ToDictionary(row => row.Value.Key)))
        {
            foreach (var (_, skill) in _content.Skills)
            {
                var description = texts[skill.localizedDescription];
                // Null when no buff has the id that the skill names, which means the skill has no
                // buff to describe.
                var buff = buffs.GetValueOrDefault(skill.buffDebuff);
                // Names in square brackets may come from the skill's own custom values or from
                // those of its buff.
                var values = skill.custom.Keys.Concat(buff?.custom.Keys.AsEnumerable() ?? []).ToHashSet();
                foreach (Match match in Placeholder().Matches(description.Value.Value))
                {
                    // There are two kinds of placeholder. "[range]" needs a custom value called
                    // range. A numbered one like "{0}" needs a buff, or a controller that writes
                    // its own description, to fill it.
                    if (match.Value[0] == '[' ? !values.Contains(match.Value.Trim('[', ']')) : buff == null && !WritesOwnText(skill))
                        _faults.Add(description.Place, $"{skill.name} has no value for {match.Value}");
                }
            }
        }
        _faults.AssertNone();
    }

    [Fact]
    public void FontsHoldEveryLetter()
    {
        foreach (var font in new[] { "Baloo2", "LilitaOne" })
        {
            // The first entry of each glyph is its code point; the set makes the lookup for every
            // letter quick.
            var letters = GameContent.Read($"Assets/Fonts/{font}.json", JObject.Parse)["glyphs"]!.Select(glyph => (int)glyph[0]!)
                .ToHashSet();
            // Texts are read by runes and not by chars, so a letter stored as two chars is
            // compared as one code point with the font's list.
            foreach (var language in _content.Languages)
                _faults.Require(
                    language.Texts, row => row.Value.EnumerateRunes().All(rune => letters.Contains(rune.Value)), $"{font} lacks a letter");
        }
        _faults.AssertNone();
    }

    /// <summary>
    /// For addresses without a table row: the address is its own value, and faults name "code" as
    /// their place.
    /// </summary>
    private void Picture(IEnumerable<string> addresses) =>
        Picture(addresses.Select(address => new ContentRow<string>("code", address)), address => address);

    /// <summary>
    /// The address is built from the row's value, both for the lookup and for the message, so the
    /// function must give the same result each time.
    /// </summary>
    private void Picture<T>(IEnumerable<ContentRow<T>> rows, Func<T, string> address)
    {
        foreach (var row in rows.Where(row => !Assets.Has<Sprite>(address(row.Value))))
            _faults.Add(row.Place, $"picture \"{address(row.Value)}\" is missing");
    }

    /// <summary>Like "1_front".</summary>
    private static IEnumerable<ContentRow<string>> FindDrawingsWithEyes() =>
        from folder in Directory.GetDirectories(Files.FullPath("art/monsters"))
        from drawing in Directory.GetFiles(folder, "*.svg")
        where File.ReadAllText(drawing).Contains("id=\"eye")
        let race = Path.GetFileName(folder).Split('_')[0]
        select new ContentRow<string>(drawing, $"{race}_{Path.GetFileNameWithoutExtension(drawing)}");

    /// <summary>
    /// All three must point to the skin's own race, or one race would wear another's drawing. The
    /// addresses stand without the "Art/" that PicturesExist puts in front.
    /// </summary>
    private static bool NamesDrawingsOf(MonsterSkinDef skin, string race) =>
        skin.monsterSkinTemplate_Front.Address == $"Monsters/{race}_front"
        && skin.monsterSkinTemplate_Back.Address == $"Monsters/{race}_back"
        && skin.headAssetRef.Address == $"Monsters/{race}_head";

    /// <summary>
    /// Reflection finds the version of GetDescription that the controller's class would run; if
    /// another class than the base declares it, the skill has its own text. A second public
    /// overload of that name would make GetMethod throw. The controller must exist, which
    /// TablesReferToWhatExists checks.
    /// </summary>
    private static bool WritesOwnText(SkillDef skill) => SkillFactory.Create(skill.controllerScript)!.GetType()
        .GetMethod(nameof(SkillControllerBase.GetDescription))!.DeclaringType != typeof(SkillControllerBase);

    /// <summary>
    /// Resolve skips null but not an empty text, so optional references go through here first.
    /// </summary>
    private static string? NullIfEmpty(string? text) => string.IsNullOrEmpty(text) ? null : text;

    /// <summary>
    /// Joins the rules of skills and buffs, each under the place of the row that owns it. Skills
    /// may have no list at all, which counts as empty.
    /// </summary>
    private IEnumerable<ContentRow<AttributeScaledParam>> ScalingRules() =>
        _content.Skills.SelectMany(
            row => (row.Value.attributeScaledParams ?? []).Select(rule => new ContentRow<AttributeScaledParam>(row.Place, rule)))
            .Concat(_content.Buffs.SelectMany(
                row => row.Value.attributeScaledParams.Select(rule => new ContentRow<AttributeScaledParam>(row.Place, rule))));

    /// <summary>
    /// Matches a number in braces, with or without a format, like "{0}" or "{0:0.0}", and a single
    /// word in square brackets. "{name}" and "[two words]" are taken as plain text and aren't
    /// checked.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}|\[\w+\]")]
    private static partial Regex Placeholder();
}
