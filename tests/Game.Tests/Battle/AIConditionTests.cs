/*
 * Checks the conditions by which a bot judges its own monster and its opponent. The test sets up
 * one battle situation, then has the factory make each condition by name and asks it for its
 * verdict. The values lie on or close to the limits: 40 hit points are not less than 40 but are
 * less than 40.5, and 40 of 100 is 0.4, which is below 0.5.
 */
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public sealed class AIConditionTests : BattleTest
{
    /// <summary>The bot's monster has 40 of 100 hit points and 5 of 10 energy, its opponent 100 of 100 and the buff "Glow".</summary>
    [Theory]
    [InlineData("Caster_HPLessThan", 40, false)]
    [InlineData("Caster_HPLessThan", "40.5", true)]
    [InlineData("Caster_HPMoreThan", 39, true)]
    [InlineData("Caster_HPLessThan_Pct", 0.5, true)]
    [InlineData("Caster_HPMoreThan_Pct", 0.5, false)]
    [InlineData("Caster_HPLessThan_Opponent", null, true)]
    [InlineData("Caster_EnergyLessThan", 5, false)]
    [InlineData("Caster_EnergyMoreThan", 4.5, true)]
    [InlineData("Caster_EnergyLesshan_Pct", 0.6, true)]
    [InlineData("Caster_EnergyMoreThan_Pct", 0.6, false)]
    [InlineData("Caster_HasBuff", "Glow", false)]
    [InlineData("Opponent_HPLessThan", 101, true)]
    [InlineData("Opponent_HPLessThan_Pct", 1, false)]
    [InlineData("Opponent_HasBuff", "Glow", true)]
    [InlineData("Opponent_HasBuff", 7, false)]
    [InlineData("Opponent_HasSkill", Balm, true)]
    [InlineData("Opponent_HasSkill", 77, false)]
    [InlineData("", 1, false)]
    public void ABotKnowsHowBothMonstersAre(string name, object? value, bool expected)
    {
        Mine.SetHP(40);
        var glow = new BuffControllerBase();
        glow.Initialize(Theirs, Theirs, GameDataManager.Instance.BuffDefs[BuffDef.GenerateIdFromName("Glow")], 1, 4, 1, 0);
        Theirs.BuffDebuffs.Add(glow);
        // Check gives the same answer with and without negation. The condition only carries the
        // flag, so whoever calls it has to apply Negate.
        foreach (var negate in new[] { false, true })
        {
            var condition = AIConditionFactory.Create(name)!;
            condition.Initialize(Mine, Theirs, Battle, value == null ? null : JToken.FromObject(value), negate);
            Assert.Equal((expected, negate), (condition.Check(), condition.Negate));
        }
    }
}
