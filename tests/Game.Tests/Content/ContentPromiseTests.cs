/*
 * Holds the loaded game tables against what players are told or sold: health that grows evenly,
 * skill texts that match their scaling line, and chests that give candy. The constructor loads the
 * tables and the English texts, and xunit runs it anew for each test. The first two tests gather
 * lines in _faults and must end with AssertNoFaults, or their findings are lost; the chest test
 * asserts its one sum directly.
 */
using System.Text.RegularExpressions;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>What the tables promise a player, held against what they give.</summary>
public sealed class ContentPromiseTests : GameTest
{
    private readonly List<string> _faults = [];

    public ContentPromiseTests()
    {
        GameTables.Load();
        LoadTexts("en");
    }

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>A level gives as much as the one before it, or one point more.</summary>
    [Fact]
    public void EveryLevelAndEvolutionGivesHealthInEvenSteps()
    {
        foreach (var race in Data.MonsterDefs.Values)
        {
            // Starts at level 2, since each gain is a level's health less that of the level
            // before.
            var gains = Enumerable.Range(2, GameConfig.MONSTER_MAXLEVEL - 1)
                .Select(level => Data.GetMaxHealth(race, level) - Data.GetMaxHealth(race, level - 1))
                .ToList();
            // Gains of 3, 3, 4 pass; 3, 5 and 4, 3 fail. With a first gain of at least 1 and no
            // drops, every level gives health.
            if (gains[0] < 1 || gains.Zip(gains.Skip(1), (former, next) => next - former).Any(change => change is not (0 or 1)))
                _faults.Add($"{race.name} gains {string.Join(", ", gains)}");
        }
        foreach (var evolution in Data.MonsterEvolutionDefs)
        {
            var (former, next) = (Data.MonsterDefs[evolution.monsterRaceID], Data.MonsterDefs[evolution.evoMonsterRaceID]);
            // Compares both races at every level from the evolution on, as a monster may evolve
            // later than it could. Equal health is a fault too.
            for (var level = evolution.evoLevel; level <= GameConfig.MONSTER_MAXLEVEL; level++)
            {
                if (Data.GetMaxHealth(next, level) <= Data.GetMaxHealth(former, level))
                    _faults.Add($"{former.name} gains nothing as {next.name} at level {level}");
            }
        }
        AssertNoFaults();
    }

    /// <summary>"For each level: +2 damage" must be a difference between the texts of two levels.</summary>
    [Fact]
    public void WhatALevelAddsIsWhatTheTextGains()
    {
        foreach (var skill in Data.SkillDefs.Values)
        {
            if (new SkillDescription(skill, []).MainScaling is not { } rule)
                continue;
            var line = SkillDescription.DescribeScaling(rule);
            var promised = Math.Abs(GetNumbers(line)[0]);
            // Numbers pair up by their position in the text, and two levels' difference is halved:
            // 10 growing to 14 is a gain of 2 a level.
            var gains = GetNumbers(Describe(skill, 0)).Zip(GetNumbers(Describe(skill, 2)), (low, high) => Math.Abs(high - low) / 2).ToList();
            if (gains.Exists(gain => gain > 0) && !gains.Exists(gain => Math.Abs(gain - promised) < 0.01f))
                _faults.Add($"{skill.name}: {line}, but the text gains {gains.Max()}");
        }
        AssertNoFaults();
    }

    /// <summary>The shop sells chests for their candy.</summary>
    [Fact]
    public void AChestGivesItsCandyAsLongAsAnyMonsterNeedsIt()
    {
        using var store = new Store(":memory:");
        var candy = store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
            player.AddCandy(player.ReadUserData().MonsterPool.ToDictionary(monster => monster.monsterUID, _ => 9999));
            // Comes after the candy: the pool is read before this grant, so a monster added here
            // isn't among those given 9999.
            NewPlayers.GrantMonster(player, "12");
            return ChestContents.Give(player, Data.ChestDefs.First(chest => chest.chestName == "chest_small_name")).Candy!.Values.Sum();
        });
        Assert.NotEqual(0, candy);
    }

    /// <summary>
    /// Signs are dropped, so "-2.5" gives 2.5, which is why the callers compare absolute values.
    /// </summary>
    internal static List<float> GetNumbers(string text) =>
        [.. Regex.Matches(text, @"\d+(\.\d+)?").Select(match => float.Parse(match.Value, System.Globalization.CultureInfo.InvariantCulture))];

    private static string Describe(SkillDef skill, int level)
    {
        var levels = Enum.GetValues<MonsterDef.Attribute>().ToDictionary(attribute => attribute, _ => new ModifiableIntStat(level));
        return new SkillDescription(skill, levels).GetText();
    }

    private void AssertNoFaults() => Assert.True(_faults.Count == 0, string.Join('\n', _faults));
}
