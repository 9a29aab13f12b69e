using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a monster may wear and use at its level.</summary>
public partial class UserData
{
    private const int NormalSkillSlots = 3;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>Gets a monster ready for battle: skills, a style (its turbo needs one), attribute levels and its base skin.</summary>
    public static void AssignDefaults(MonsterData monster)
    {
        AssignDefaultSkills(monster);
        ValidateStyle(monster, assignDefault: true);
        AutoAssignAttributePoints(monster);
        AssignBaseSkin(monster);
    }

    /// <summary>
    /// Repairs skills, style and attribute levels that do not fit the monster's race and level, and spends attribute points that nobody has
    /// spent yet. Whatever shows a loadout or fights with it does this first. Points that the player has taken back stay free.
    /// </summary>
    public static void ValidateLoadout(MonsterData monster)
    {
        ValidateSkills(monster, assignDefault: true);
        ValidateStyle(monster, assignDefault: true);
        ValidateAttributeLevels(monster, assignDefault: true);
        if (monster.pointsLevel < monster.level)
            AutoAssignAttributePoints(monster);
    }

    /// <summary>After a level-up or an evolution: gives the monster in every team the skills and attribute points that it has gained.</summary>
    public void SpendGrowth(MonsterData monster)
    {
        Spend(monster);
        foreach (var entry in Teams.SelectMany(team => team.monsterEntries).Where(entry => entry.MonsterUID == monster.monsterUID))
        {
            var worn = new MonsterData();
            worn.GetValuesFrom(monster);
            worn.LoadTeamConfig(entry);
            Spend(worn);
            entry.GetValuesFrom(new(worn));
        }

        static void Spend(MonsterData worn)
        {
            ValidateLoadout(worn);
            AutoAssignAttributePoints(worn);
        }
    }

    /// <summary>Fills the slots with the first skills that the monster may use: three normal ones and a turbo skill.</summary>
    public static void AssignDefaultSkills(MonsterData monster)
    {
        var allowed = GetAllowedSkills(monster).ToList();
        int[] normal = [.. allowed.Where(id => IsTurbo(id) == false), -1, -1, -1];
        for (var slot = 0; slot < NormalSkillSlots; slot++)
            monster.SetSkill(slot, normal[slot]);
        monster.SetSkill(MonsterData.TurboSlot, allowed.FirstOrDefault(id => IsTurbo(id) == true, -1));
    }

    /// <summary>
    /// Spends the free attribute points by the priorities of the monster's skills. Each attribute gets its share. What that does not use
    /// up goes to the most important one that can use it.
    /// </summary>
    public static void AutoAssignAttributePoints(MonsterData monster)
    {
        monster.pointsLevel = monster.level;
        var race = Data.MonsterDefs[monster.monsterRaceID];
        var free = Data.GetTotalAttributePoints(race, monster.level) - Data.GetAssignedAttributePoints(monster);
        if (free <= 0)
            return;
        var priorities = GetAttributePriorities(monster);
        var sum = (float)priorities.Values.Sum();
        var carry = 0f;
        var shares = new int[priorities.Count];
        foreach (var (i, priority) in priorities.Values.Index())
        {
            var share = sum == 0 ? 0 : priority / sum * free;
            shares[i] = (int)share;
            carry += share - shares[i];
        }
        foreach (var (i, attribute) in priorities.Keys.Index())
            carry += TryToLevelUpAttribute(shares[i], attribute, race, monster);
        foreach (var (attribute, _) in priorities.OrderByDescending(pair => pair.Value))
            carry = TryToLevelUpAttribute((int)MathF.Round(carry), attribute, race, monster);
    }

    /// <summary>Buys levels of an attribute as far as the points go, and answers how many are left.</summary>
    public static int TryToLevelUpAttribute(
        int pointsToAssign, MonsterDef.Attribute attribute, MonsterDef monsterDef, MonsterData monsterData)
    {
        var costs = Data.GetAttributeCostCurve(monsterDef, attribute);
        var stat = monsterData.attributeLevels.GetValueOrDefault(attribute);
        for (var level = stat?.baseValue ?? 0; costs.values.ContainsKey(level + 1); level++)
        {
            var cost = (int)costs[level + 1] - (level == 0 ? 0 : (int)costs[level]);
            if (pointsToAssign < cost)
                break;
            pointsToAssign -= cost;
            if (stat == null)
                monsterData.attributeLevels[attribute] = stat = new(level + 1);
            else
                stat.SetBaseValue(level + 1);
        }
        return pointsToAssign;
    }

    /// <summary>The style that makes the monster's turbo ready; null without a turbo that waits for one.</summary>
    public static BattleStyleDef? FindTurboStyle(MonsterData monster) =>
        Data.SkillDefs.GetValueOrDefault(monster.GetSkill(MonsterData.TurboSlot)) is { NeedsStyle: true }
            ? Data.BattleStyleDefs.Find(style => style.id == monster.styleID)
            : null;

    /// <summary>Removes skills that the monster may not use. False if its skills were not valid.</summary>
    public static bool ValidateSkills(MonsterData monster, bool assignDefault)
    {
        if (monster.learnedSkills == null)
        {
            Log.Warning("Monster {0} doesn't have any skills learned", monster.nickName);
            if (assignDefault)
                AssignDefaultSkills(monster);
            return false;
        }
        var allowed = GetAllowedSkills(monster).ToList();
        var used = new HashSet<int>();
        var normalSkills = 0;
        var valid = true;
        for (var slot = 0; slot <= MonsterData.TurboSlot; slot++)
        {
            var skill = monster.GetSkill(slot);
            if (skill == -1)
                continue;
            if (!allowed.Contains(skill))
            {
                monster.SetSkill(slot, -1);
                continue;
            }
            var isTurbo = IsTurbo(skill);
            valid &= used.Add(skill) && isTurbo == (slot == MonsterData.TurboSlot);
            if (slot != MonsterData.TurboSlot && isTurbo != null)
                normalSkills++;
        }
        valid &= normalSkills >= NormalSkillSlots || allowed.Count(id => IsTurbo(id) == false) <= normalSkills;
        valid &= monster.GetSkill(MonsterData.TurboSlot) != -1 || !allowed.Exists(id => IsTurbo(id) == true);
        if (!valid && assignDefault)
            AssignDefaultSkills(monster);
        return valid;
    }

    /// <summary>Gives the monster the first style of its level if it has none that it may use. False if it had none.</summary>
    public static bool ValidateStyle(MonsterData monster, bool assignDefault)
    {
        var allowed = Data.StyleLearningDefs.FindAll(row => row.MonsterRaceID == monster.monsterRaceID && row.MinLevel <= monster.level);
        if (allowed.Exists(row => row.StyleId == monster.styleID))
            return true;
        monster.styleID = allowed.Count > 0 ? allowed[0].StyleId : -1;
        return false;
    }

    /// <summary>False if the monster has attribute levels that do not exist or that its points do not pay for.</summary>
    public static bool ValidateAttributeLevels(MonsterData monster, bool assignDefault)
    {
        var valid = HasPaidAttributeLevels(monster);
        if (!valid && assignDefault)
        {
            monster.attributeLevels = [];
            AutoAssignAttributePoints(monster);
        }
        return valid;
    }

    /// <summary>Skills that the race has at this level and that are free or learned, in the table's order.</summary>
    private static IEnumerable<int> GetAllowedSkills(MonsterData monster) => Data.MonsterSkillDefs
        .Where(row => row.MonsterRaceID == monster.monsterRaceID && row.MinLevel <= monster.level)
        .Where(row => row.Price == 0 || monster.HasLearnedSkill(row.SkillId))
        .Select(row => row.SkillId);

    private static bool HasPaidAttributeLevels(MonsterData monster)
    {
        if (monster.attributeLevels == null)
            return false;
        var race = Data.MonsterDefs[monster.monsterRaceID];
        var exist = monster.attributeLevels.All(pair =>
            pair.Value.baseValue <= 0 || Data.GetAttributeCostCurve(race, pair.Key).values.ContainsKey(pair.Value.baseValue));
        if (!exist)
            return false;
        if (Data.GetTotalAttributePoints(race, monster.level) >= Data.GetAssignedAttributePoints(monster))
            return true;
        Log.Warning("Monster {0} has too many attribute points assigned", monster.nickName);
        return false;
    }

    /// <summary>Null for a skill that does not exist.</summary>
    private static bool? IsTurbo(int skillId) => Data.SkillDefs.TryGetValue(skillId, out var skill) ? skill.isTurbo : null;

    /// <summary>The attributes of the monster's skills, each with the highest priority that one of them gives it.</summary>
    private static OrderedDictionary<MonsterDef.Attribute, int> GetAttributePriorities(MonsterData monster)
    {
        var priorities = new OrderedDictionary<MonsterDef.Attribute, int>();
        for (var slot = 0; slot <= MonsterData.TurboSlot; slot++)
        {
            var id = monster.GetSkill(slot);
            if (id == -1 || !Data.SkillDefs.TryGetValue(id, out var skill))
                continue;
            if (Data.MonsterSkillDefs.Find(row => row.SkillId == id && row.MonsterRaceID == monster.monsterRaceID) is { } learned)
                priorities[skill.attribute] = Math.Max(
                    learned.AttributePriority, priorities.GetValueOrDefault(skill.attribute, int.MinValue));
        }
        return priorities;
    }
}
