using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class SkillWorthTests : DuelTest
{
    /// <summary>Some hit several times, or leave a fire, a burn or an orb. How often that hits, only the row's "hits" says.</summary>
    [Fact]
    public void BotsKnowWhatAnAttackDoesInAll()
    {
        Start(adjust: monster => monster.curHP = monster.maxHP = 50_000);
        string[] names =
        [
            "Claws", "BayLeaves", "PickleFork", "StarShower", "HotCoal", "MoonBounce", "EmberTide", "Kindle", "SlowSimmer", "Earthquake",
        ];
        Assert.All(names, name =>
        {
            Own.Equip(Row(name).id);
            Own.Recharge();
            var health = Enemy.Served.CurHP;
            Perform(Own, 0);
            PlayUntil(() => Own.Served.BuffDebuffs.Count + Enemy.Served.BuffDebuffs.Count == 0);
            var dealt = health - Enemy.Served.CurHP;
            var promised = SkillWorth.GetDamage(Own.Served.Skills[0]);
            Assert.True(dealt / promised is > 0.75f and < 1.25f, $"{name} deals {dealt}, not {promised}");
        });
    }
}
