/*
 * Checks that the texts of skills agree with the numbers that the game's own definitions and
 * constants give. Some tests walk through all skill definitions, while others build one definition
 * by hand and compare the exact text. Each test calls Load first, because the tables and the texts
 * are both reached through static members, and the language chosen there decides which template
 * and which decimal separator a description gets. The two tests of written numbers compare literal
 * digits or words in a template with values read from code and buffs, so a change of balance fails
 * here until the texts follow.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public class SkillDescriptionTests : GameTest
{
    private const MonsterDef.Attribute Fire = MonsterDef.Attribute.Fire;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>
    /// The second argument is the decimal separator of the other language. A digit on both sides of
    /// it shows a number formatted for the wrong culture, such as "3,5" in English or "3.5" in
    /// Spanish.
    /// </summary>
    [Theory]
    [InlineData("en", ',')]
    [InlineData("es", '.')]
    public void EverySkillIsDescribedWithTheNumbersOfItsBattle(string language, char foreignSeparator)
    {
        Load(language);
        // Each attribute stands at level 3, so a scaled value differs from its base and a text
        // that ignores the levels is noticed.
        var levels = Enum.GetValues<MonsterDef.Attribute>().ToDictionary(attribute => attribute, _ => new ModifiableIntStat(3));
        // Faults are gathered over the whole loop and reported together, so one run lists each
        // skill that needs work.
        var faults = new List<string>();
        foreach (var skill in Data.SkillDefs.Values)
        {
            var description = new SkillDescription(skill, levels);
            var text = description.GetText();
            var scaling = description.MainScaling is { } rule ? SkillDescription.DescribeScaling(rule) : "";
            // Looks for leftover brackets, error words, three digits after a separator and a zero
            // that stands alone. The lookarounds let "10" and "0.5" pass, while "deals 0 damage"
            // is caught.
            var isUnfilled = Regex.IsMatch($"{text} {scaling}", @"[\[{]|FORMAT_ERROR|NULL|not found|[.,]\d{3}|(?<![\d.,])0(?![\d.,])");
            if (isUnfilled || Regex.IsMatch($"{text} {scaling}", $@"\d[{foreignSeparator}]\d"))
                faults.Add($"{skill.name}: {text} {scaling}");

            // The battle heals in whole numbers, and rounds a damage.
            var template = LocalizationManager.GetLocalizedValue(skill.localizedDescription);
            // The two values are brought to whole numbers in different ways, and the text must
            // show the same one as the battle, or the player reads a number that is off by one.
            var heal = skill.GetScaledCustomDataInt("baseHeal", levels);
            var damage = (int)MathF.Round(skill.GetScaledCustomDataFloat("damage", levels));
            foreach (var (name, value) in new[] { ("[baseHeal]", heal), ("[damage]", damage) })
            {
                // The value must stand as a whole number: for 48, "48 damage" passes, but "480"
                // and "48.4" do not. A value of zero is skipped, as is one that the template has
                // no placeholder for.
                if (value != 0 && template.Contains(name) && !Regex.IsMatch(text, $@"\b{value}\b(?![.,]\d)"))
                    faults.Add($"{skill.name} has {name} {value}: {text}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Holds in both directions: a skill with a scaling line needs a priority above zero, and one
    /// without growth must not have it, or automatic points would go where they change nothing.
    /// </summary>
    [Fact]
    public void AutomaticPointsGoToSkillsThatGrow()
    {
        Load("en");
        // By rules of their own, which no row shows.
        string[] growing = ["EmberTide", "FinalFiring"];
        foreach (var row in Data.MonsterSkillDefs)
        {
            var skill = Data.SkillDefs[row.SkillId];
            // The levels are left empty because only the existence of a main scaling rule matters
            // here, not its result.
            var grows = growing.Contains(skill.name) || new SkillDescription(skill, []).MainScaling != null;
            Assert.True(
                grows == row.AttributePriority > 0,
                $"{skill.name} of race {row.MonsterRaceID} has the priority {row.AttributePriority}");
        }
    }

    /// <summary>No placeholder reaches these numbers, so whoever changes one must change the texts.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void NumbersThatAreWrittenOutAreTrue(string language)
    {
        Load(language);
        // Values stand in the order in which the text names them, since both sides are joined into
        // one string before they are compared. Shares are multiplied by 100 because the prose
        // gives them as percentages.
        var expected = new Dictionary<string, float[]>
        {
            ["LastPage"] = [100 * FinishHim.HealthShare],
            ["Kindle"] = [Buff("Burn").timeStepInSecs],
            ["FiredClay"] = [RockSkin.Reduction],
            ["BlowTheLid"] = [1, 1],
            ["SecondWind"] = [MultiplyEnergy.Energy],
            ["StaticCling"] = [Buff("ElectrifyStun").lifeTimeInSecs],
            ["Thunderhead"] = [Buff("ThunderboltStun").lifeTimeInSecs],
            ["Ferment"] = [Buff("Hugify").maxBufflevel],
            ["Stargaze"] = [Buff("MeditateBuff").maxBufflevel],
            ["DrowsyDust"] = [Buff("Sleep").lifeTimeInSecs],
            ["Moonbeam"] = [100 * Lumina.GainPerCharge, Buff("LuminaBuff").maxBufflevel - 1],
            ["LastEmber"] = [100 * FuriousFlame.HealthShare],
            ["Forgery"] = [Copycat.Discount],
        };
        Assert.All(Data.SkillDefs.Values, skill =>
        {
            // Placeholders go first, or the digit inside one such as {0} would count as a written
            // number.
            var prose = Regex.Replace(LocalizationManager.GetLocalizedValue(skill.localizedDescription), @"\{.*?\}|\[.*?\]", "");
            // The comma becomes a point, so that a Spanish "0,5" equals the invariant "0.5" on the
            // other side.
            var written = Regex.Matches(prose, @"\d+([.,]\d+)?").Select(number => number.Value.Replace(',', '.'));
            // A skill that is not listed expects no number at all, so a new literal in its text
            // fails until it is added above. The format drops empty decimals: 3.0 becomes "3", and
            // 2.5 stays.
            var values = expected.GetValueOrDefault(skill.name, []).Select(value => value.ToString("0.##", CultureInfo.InvariantCulture));
            Assert.Equal($"{skill.name}: {string.Join(' ', values)}", $"{skill.name}: {string.Join(' ', written)}");
        });
    }

    [Fact]
    public void NumbersThatAreSaidInWordsAreTrue()
    {
        Load("en");
        var leech = Buff("LifeLeechBuff");
        // The number of ticks is the life of the buff divided by its step, and it has to come to
        // 5.
        AssertSays("LifeLeech", "five times", 5, (int)(leech.lifeTimeInSecs / leech.timeStepInSecs));
        AssertSays("LifeLeech", "each second", 1, leech.timeStepInSecs);
        AssertSays("EmberTide", "a second", 1, Buff(FlameOcean.FirstDebuffName).timeStepInSecs);
        AssertSays("BrickCoat", "halves", 50, Buff("BrickCoat").GetCustomDataFloat("absorptionPctg"));
        // Control is lost at the level after the last harmless one, so "after the third" needs a
        // loseControlLevel of 4.
        AssertSays("BoilOver", "after the third", 3, Buff("FuryBuff").GetCustomDataFloat("loseControlLevel") - 1);
        AssertSays("Bullseye", "twice", 2, Data.FindSkillByName("Bullseye")!.GetCustomDataFloat("criticalFactor"));

        // Checks the phrase as well as the value, so rewording the text fails too and this table
        // cannot fall behind it. The comparison of floats is exact.
        static void AssertSays(string skill, string words, float said, float value)
        {
            Assert.Contains(words, LocalizationManager.GetLocalizedValue(Data.FindSkillByName(skill)!.localizedDescription));
            Assert.True(said == value, $"{skill} says \"{words}\", but the value is {value}");
        }
    }

    /// <summary>
    /// In the first row 40 grows by 10% for each of two levels, compounded: 40 × 1.1 × 1.1 = 48.4,
    /// while {0} gives it as the whole number 48. In the second, 3.75 is rounded to 3.8, and a name
    /// stays in its brackets when its value is text or missing.
    /// </summary>
    [Theory]
    [InlineData("[damage], {0}, {8}", "48.4, 48, 0")]
    [InlineData("[time] [word] [unknown]", "3.8 [word] [unknown]")]
    [InlineData("{1} s, {7}", "8 s, 38")]
    [InlineData("{13}", "FORMAT_ERROR")]
    public void PlaceholdersTakeScaledPlainAndBuffValues(string template, string expected)
    {
        Load("en");
        // A fresh key keeps the template from meeting a real text or that of another row.
        var key = Guid.NewGuid().ToString();
        // Only the first comma parts the key from the text, as the commas within the first
        // template must survive.
        LocalizationManager.LoadLocalizedText("test", $"{key},{template}");
        var skill = new SkillDef
        {
            localizedDescription = key,
            buffName = "Scorch",
            custom = new() { ["damage"] = 40, ["time"] = 3.75, ["word"] = "slow" },
            attributeScaledParams = [new() { paramName = "damage", attribute = Fire, perLevelScalePctg = 0.1f }],
        };

        Assert.Equal(expected, new SkillDescription(skill, new() { [Fire] = new(2) }).GetText());
    }

    /// <summary>
    /// An absolute step shows as it is, or times 100 with a percent sign when forced: -0.02 becomes
    /// "-2%". A fraction shows as a percentage even when that is not forced, and a rule that adds
    /// nothing gives an empty line.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false, "+2 damage")]
    [InlineData(0, 0.07f, true, "+7% damage")]
    [InlineData(0, 0.05f, false, "+5% damage")]
    [InlineData(-0.02f, 0, true, "-2% damage")]
    [InlineData(0, 0, true, "")]
    public void TheScalingLineSaysWhatALevelAdds(float absolute, float fraction, bool isPercent, string expected)
    {
        Load("en");
        var rule = new AttributeScaledParam
        {
            localizedParamName = "param_damage",
            perLevelScaleAbs = absolute,
            perLevelScalePctg = fraction,
            forcePercentCharacter = isPercent,
        };

        Assert.Equal(expected, SkillDescription.DescribeScaling(rule));
    }

    private static BuffDef Buff(string name) => BuffControllerBase.FindDef(name)!;

    private static void Load(string language)
    {
        GameTables.Load();
        LoadTexts(language);
    }
}
