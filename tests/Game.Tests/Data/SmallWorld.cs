/*
 * Overwrites tables on the one GameDataManager.Instance, so callers share a manager, and a table
 * that a test swaps stays swapped until the next Create. Tables that Create does not assign keep
 * what they held. The private helpers build the rows of race "1" and curves keyed by consecutive
 * levels, and Pool makes level 1 monsters that fit those rows.
 */
namespace MonsterFive.Game.Tests;

/// <summary>
/// Puts a few small tables into the game's store. Race "1" has Fire as its main attribute; its skills are 1, 2, 3 and 4
/// (normal), 9 (turbo) and 5, which costs gold.
/// </summary>
internal static class SmallWorld
{
    public const int Turbo = 9;

    /// <summary>The style of level 1.</summary>
    public const int Style = 6;

    public static GameDataManager Create()
    {
        var data = GameDataManager.Instance;
        data.MonsterDefs = new()
        {
            ["1"] = new()
            {
                monsterRaceID = "1",
                name = "Ash",
                raceOrder = 4,
                mainAttribute1 = (int)MonsterDef.Attribute.Fire,
                mainAttribute2 = -1,
                mpGrowthCurve = 1,
            },
            ["2"] = new() { monsterRaceID = "2", name = "Bog", mainAttribute1 = -1, mainAttribute2 = -1 },
        };
        data.MonsterEvolutionDefs = [new() { monsterEvoFamily = 3, monsterRaceID = "1", evoMonsterRaceID = "2" }];
        data.SkillDefs = new[]
        {
            Skill(1, MonsterDef.Attribute.Fire), Skill(2, MonsterDef.Attribute.Water), Skill(3, MonsterDef.Attribute.Fire),
            Skill(4, MonsterDef.Attribute.Fire),
            Skill(5, MonsterDef.Attribute.Fire),
            Skill(Turbo, MonsterDef.Attribute.Fire, isTurbo: true),
        }.ToDictionary(skill => skill.id);
        // Skill 2 has priority 1, the others 3. A level 1 monster that has bought nothing meets
        // the terms of 1, 9, 2 and 3 only, since 4 needs level 2 and 5 costs 100.
        data.MonsterSkillDefs = [Row(1), Row(Turbo), Row(2), Row(3), Row(4, minLevel: 2), Row(5, price: 100)];
        // The rows run from the highest level down, so code that took the first one would give a
        // level 1 monster style 7 instead of 6.
        data.StyleLearningDefs = [StyleRow(7, minLevel: 3), StyleRow(8, minLevel: 2), StyleRow(Style, minLevel: 1)];
        data.RankDefs = [new() { arena = 1 }, new() { arena = 2, minRankPoints = 400 }, new() { arena = 3, minRankPoints = 1000 }];
        data.MonsterLevelUpCurves = [Curve(0, 10, 20)];
        // Costs start at level 0: the first curve holds 0, 3 and 7 for levels 0 to 2, and the
        // second goes on to 9 at level 3.
        data.AttributeLevelUpCostCurves = [Costs(0, 3, 7), Costs(0, 2, 5, 9)];
        data.TotalMonsterAttributePointsPerLevelCurves = [Curve(5, 12)];
        data.mGrowthCurves = [Curve(100, 110, 120), Curve(10, 11, 12)];
        data.ChestDefs = [new() { id = 10, chestName = "Oak", chestType = "BATTLE", monstersToDefeat = 2 }];
        data.EggDefs = [new() { id = 4, Name = "Speckled", unlockTimeInSeconds = 3600 }];
        // Frost comes first and covers race "1" alone, so the base skin must be found by
        // IsBaseSkin, not by its position.
        data.MonsterSkinDefs =
        [
            new() { Id = "frost", SkinDefs = { ["1"] = new() } },
            new() { Id = "base", IsBaseSkin = true, SkinDefs = { ["1"] = new(), ["2"] = new() } },
        ];
        return data;
    }

    /// <summary>Monsters of race "1", named by their unique ids.</summary>
    public static List<MonsterData> Pool(string ids) =>
        [.. ids.Select(id => new MonsterData { monsterUID = id.ToString(), monsterRaceID = "1", level = 1 })];

    private static SkillDef Skill(int id, MonsterDef.Attribute attribute, bool isTurbo = false) =>
        new() { id = id, attribute = attribute, isTurbo = isTurbo };

    private static MonsterSkillDef Row(int skill, int minLevel = 1, int price = 0) =>
        new() { MonsterRaceID = "1", SkillId = skill, MinLevel = minLevel, Price = price, AttributePriority = skill == 2 ? 1 : 3 };

    private static StyleLearningDef StyleRow(int style, int minLevel) =>
        new() { MonsterRaceID = "1", StyleId = style, MinLevel = minLevel };

    private static CurveData Curve(params float[] values) => From(1, values);

    private static CurveData Costs(params float[] values) => From(0, values);

    /// <summary>
    /// Keys count up from the given level, one per value: From(1, [5, 12]) holds 5 at level 1 and
    /// 12 at level 2.
    /// </summary>
    private static CurveData From(int level, float[] values)
    {
        var curve = new CurveData();
        foreach (var value in values)
            curve.values.Add(level++, value);
        return curve;
    }
}
