/*
 * Finds data of skills and buffs that has no effect or points to nothing. SomethingReadsEveryKey
 * replaces the dictionaries of the loaded definitions with copies that record lookups, plays each
 * skill through Use and each buff through Bear in one duel, and then reports the keys that were
 * not asked for. The replacement comes before Start, so that whatever the duel looks up is
 * recorded. The remaining tests start no duel: they compare ids, scaled values and bot conditions
 * with the tables.
 */
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>
/// Lists the keys in rows of skills and buffs that nothing reads. A number under a misspelt key, for instance, counts as 0.
/// </summary>
public sealed class SkillContentTests : DuelTest
{
    /// <summary>
    /// Index of the skill under test, which Use equips third, after Claws and CinderSpit. Strike
    /// uses slot 0.
    /// </summary>
    private const int Slot = 2;

    /// <summary>Enough for the highest level of any buff, and odd: some end when they are given again.</summary>
    private const int Gifts = 5;

    /// <summary>Seconds of a buff's life.</summary>
    private const float MaxLifetime = 5;

    /// <summary>Seconds of a buff that is used up by its time and not by a moment.</summary>
    private const float LongLifetime = 5;

    private readonly GameContent _content = new();
    private readonly ContentFaults _faults = new();
    /// <summary>
    /// Keys belongs to the dictionary from before the copy, so going through it records nothing.
    /// </summary>
    private readonly List<(string Place, IEnumerable<string> Keys, KeyRecorder Read)> _watched = [];

    /// <summary>Plays with every skill and buff on a real server and client, and records which keys they look up.</summary>
    [Fact]
    public void SomethingReadsEveryKey()
    {
        foreach (var (place, row) in _content.Skills)
        {
            // The place comes from the test's own reading of the table, but the dictionaries
            // replaced are those of GameDataManager, found by id.
            var skill = GameDataManager.Instance.SkillDefs[row.id];
            skill.custom = Watch(place, skill.custom);
            skill.ai = Watch(place, skill.ai, "tags"); // These were read with the table.
        }
        foreach (var (place, row) in _content.Buffs)
        {
            var buff = GameDataManager.Instance.BuffDefs[row.ID];
            buff.custom = Watch(place, buff.custom);
            buff.perLevelParams = Watch(place, buff.perLevelParams);
            buff.ai = Watch(place, buff.ai);
        }

        // One duel serves for every skill and buff, so the fighters need health that outlasts all
        // the strikes.
        Start(adjust: monster => monster.curHP = monster.maxHP = 50_000);
        foreach (var (_, skill) in _content.Skills)
            Use(skill);
        foreach (var (_, buff) in _content.Buffs)
            Bear(buff);

        foreach (var (place, keys, read) in _watched)
        {
            // Keys that were asked for but are not in the row hint at the right spelling. If a row
            // holds "radus" and code asks for "radius", the fault names "radus" as unread and
            // "radius" as not found.
            var missing = string.Join(", ", read.Keys.Except(keys).Order());
            foreach (var key in keys.Except(read.Keys))
                _faults.Add(place, $"nothing reads \"{key}\"; looked for and not found: {missing}");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void ReservedIdsStayFree()
    {
        // The fields are static, so GetValue needs no object.
        foreach (var id in typeof(SkillIds.Reserved).GetFields())
        {
            _faults.Require(_content.Skills, skill => !skill.id.Equals(id.GetValue(null)),
                $"its id is reserved: code has a rule for {nameof(SkillIds)}.{nameof(SkillIds.Reserved)}.{id.Name}");
        }
        // GetFields does not return nested types, so the ids in Reserved are not expected to have
        // a skill.
        var known = typeof(SkillIds).GetFields().Select(id => new ContentRow<object?>($"{nameof(SkillIds)}.{id.Name}", id.GetValue(null)));
        _faults.Resolve(known, id => id, "skill", _content.Skills.Select(row => (object)row.Value.id));
        _faults.AssertNone();
    }

    [Fact]
    public void AttributesScaleValuesThatExist()
    {
        foreach (var (place, skill) in _content.Skills)
        {
            // The first stage of a skill describes what a level adds to the next one.
            var stages = skill.controllerScript == null
                ? [skill]
                : _content.Skills.Select(row => row.Value).Where(other => other.controllerScript == skill.controllerScript);
            // Where skills share a controllerScript, a value counts as existing if any of them has
            // it in custom. A skill without a script has to hold the value itself.
            RequireValues(place, skill.attributeScaledParams ?? [], stages.SelectMany(stage => stage.custom.Keys));
        }
        // A buff's value may stand in either of its two dictionaries.
        foreach (var (place, buff) in _content.Buffs)
            RequireValues(place, buff.attributeScaledParams, buff.custom.Keys.Concat(buff.perLevelParams.Keys));
        _faults.AssertNone();

        void RequireValues(string place, List<AttributeScaledParam> rules, IEnumerable<string> keys) =>
            _faults.Resolve(rules.Select(rule => new ContentRow<string>(place, rule.paramName)), name => name, "scaled value", keys);
    }

    [Fact]
    public void BotsUnderstandTheirTagsAndConditions()
    {
        string[] tags = ["attack", "buff", "debuff", "dodge", "doesDamage", "heal", "turbo"];
        var members = typeof(BotCondition).GetFields().Select(member => member.Name).ToList();
        var buffs = _content.Buffs.Select(row => row.Value.name).ToList();
        foreach (var (place, skill) in _content.Skills)
        {
            // A skill without tags gives an empty array and so no fault.
            foreach (var tag in DefParams.ToTexts(skill.ai.GetValueOrDefault("tags") ?? new JArray()).Except(tags))
                _faults.Add(place, $"\"{tag}\" is none of the tags {string.Join(", ", tags)}");
            // The names are taken from the raw JSON, because a parsed BotCondition no longer shows
            // a member that it does not have.
            var entries = skill.ai.GetValueOrDefault("conditions") ?? new JArray();
            foreach (var entry in entries.SelectMany(condition => condition.Children<JProperty>()))
            {
                if (!members.Contains(entry.Name))
                    _faults.Add(place, $"nothing reads \"{entry.Name}\" in a condition");
            }
            var conditions = BotRule.ReadConditions(skill).ConvertAll(condition => new ContentRow<BotCondition>(place, condition));
            _faults.Require(conditions, condition => AIConditionFactory.Create(condition.type) != null, "a condition's type is no class");
            // For types that end in "HasBuff" the value is the name of a buff, so it must be one
            // from the table.
            _faults.Resolve(conditions.FindAll(row => row.Value.type.EndsWith("HasBuff")), condition => condition.value, "buff", buffs);
        }
        _faults.AssertNone();
    }

    /// <summary>Such a skill does nothing else, so the bot would waste its energy and a part of the buff.</summary>
    [Fact]
    public void BotsLetALongBuffEndBeforeTheyRenewIt()
    {
        _faults.Require(_content.Skills.FindAll(row => OnlyGivesALongBuff(Row(row.Value.name))), WaitsForItsEnd,
            "a bot uses it again while its buff lasts: it needs a negated condition \"HasBuff\"");
        _faults.AssertNone();

        // A buff of exactly 5 seconds counts as long. If FindDef finds nothing, the pattern fails
        // and the skill is left out.
        static bool OnlyGivesALongBuff(SkillDef skill) =>
            !skill.DoesDamage
            && (skill.HasAITag("buff") || skill.HasAITag("debuff"))
            && BuffControllerBase.FindDef(skill.buffName) is { lifeTimeInSecs: >= LongLifetime };

        // Interpolation turns the value into text, and null into empty text, before it is compared
        // with the buff's name.
        static bool WaitsForItsEnd(SkillDef skill) =>
            BotRule.ReadConditions(skill).Exists(condition => condition.negate && $"{condition.value}" == skill.buffName);
    }

    /// <summary>
    /// Returns a copy that behaves like the given dictionary, which must not be null, and registers
    /// it for the report. Keys in alreadyRead count as read from the start.
    /// </summary>
    private Dictionary<string, T> Watch<T>(string place, Dictionary<string, T> values, params string[] alreadyRead)
    {
        var recorder = new KeyRecorder();
        var watched = new Dictionary<string, T>(values, recorder);
        // Filling the copy hashed each key, so the recorder holds all of them by now. Without this
        // step no key would ever be reported, and alreadyRead has to be added after it.
        recorder.Keys.Clear();
        recorder.Keys.UnionWith(alreadyRead);
        _watched.Add((place, values.Keys, recorder));
        return watched;
    }

    private void Use(SkillDef skill)
    {
        Strike(Enemy);
        Strike(Own);
        Own.Equip(Claws, CinderSpit, skill.id);
        // The results of this line and the next are dropped: the calls are made for the keys that
        // they look up.
        _ = new BotRule(Own.Fighter, Row(skill.name));
        SkillWorth.GetHits(Row(skill.name));
        if (Own.Served.Skills[Slot].CanBeUsed() == SkillAvailability.PREVENTED_BY_SKILL)
            Strike(Own); // Now there is a cast to copy.
        // A skill that cannot be used in time is left out, and keys that only its cast would read
        // then show up as faults.
        if (!TryBegin(Own, Slot))
            return;
        if (skill.castType == SkillDef.CastType.DoubleTap)
        {
            // The second tap comes when the given share of the cast time has passed: a cast of 2
            // seconds with a middlePoint of 0.5 is tapped again after 1 second.
            Play(Own.Served.Skills[Slot].ModifiableCastTime * skill.GetCustomDataFloat("middlePoint"));
            Own.Use(Slot);
        }
        PlayUntilIdle();
        EndBuffs();
    }

    /// <summary>Raises the buff from level to level, while its bearer hits and is hit.</summary>
    private void Bear(BuffDef buff)
    {
        for (var gifts = 0; gifts < Gifts; gifts++)
        {
            Own.GiveBuff(buff.name);
            // The damage is not used. The call lets the buff's changes to damage look up their
            // keys, as the hit in the next line does for damage taken.
            Own.Served.Skills[0].CalculateDamageAfterModifiers(Enemy.Served);
            Own.Hurt(1);
            Play(0.1f);
        }
        Strike(Own);
        Strike(Enemy);
        // A buff of 3 seconds gets 3 more seconds and one of 60 gets 5, which keeps the test
        // short.
        Play(Math.Min(buff.lifeTimeInSecs, MaxLifetime));
        EndBuffs();
    }

    /// <summary>
    /// Does nothing if the skill in slot 0 cannot be used in time, so callers cannot count on a
    /// hit.
    /// </summary>
    private void Strike(DuelSide side)
    {
        if (TryBegin(side, 0))
            PlayUntilIdle();
    }

    private bool TryBegin(DuelSide side, int slot)
    {
        // The clock of the battle's state would otherwise add up over all the skills played in
        // this one battle.
        Room.Battle.TimeInCurrentState = 0;
        side.Recharge();
        // Returning false instead of failing lets the caller decide what a skill that stays
        // unusable means.
        if (!TryPlayUntil(() => side.Served.CanUseSkill(slot, 0), 1))
            return false;
        side.Use(slot);
        return true;
    }

    private void EndBuffs() => OnServer(() =>
    {
        foreach (var fighter in Room.Fighters)
        {
            // Ending a buff changes the list, which a foreach would not survive. Taking the first
            // one until none is left also ends buffs that are added meanwhile.
            while (fighter.Buffs.Count > 0)
                fighter.EndBuff(fighter.Buffs[0]);
        }
    });

    /// <summary>Records every key that its dictionary is asked for, found or not.</summary>
    private sealed class KeyRecorder : IEqualityComparer<string>
    {
        public HashSet<string> Keys { get; } = [];

        public bool Equals(string? one, string? other) => one == other;

        /// <summary>
        /// A dictionary with entries hashes a key before it searches, so each lookup passes here,
        /// while Equals runs only for a matching hash. Going through the entries hashes nothing and
        /// thus does not count as reading.
        /// </summary>
        public int GetHashCode(string key)
        {
            Keys.Add(key);
            return key.GetHashCode();
        }
    }
}
