namespace MonsterFive.Game.Tests;

/// <summary>A duel between monsters with much health, with skills and buffs by their names.</summary>
public abstract class BuffDuelTest : DuelTest
{
    protected const int FullHealth = 1000;

    protected BuffDuelTest() => Start(adjust: monster => monster.curHP = monster.maxHP = FullHealth);

    protected static BuffDef BuffRow(string buff) => BuffControllerBase.FindDef(buff)!;

    /// <summary>The skill's "damage" for a monster without attribute levels.</summary>
    protected static int DamageOf(string skill) => Row(skill).GetScaledCustomDataInt("damage", null);

    /// <summary>A number of a buff's row, for a monster without attribute levels.</summary>
    protected static int ValueOf(string buff, string key) => (int)MathF.Round(BuffRow(buff).GetScaledCustomDataFloat(key, null));

    protected static int Lost(DuelSide side) => FullHealth - side.Served.CurHP;

    protected static bool Has(DuelSide side, string buff) => side.Served.HasBuff(BuffRow(buff).ID);

    /// <summary>Puts skills into the slots from 0 on. That resets stats, so it comes before buffs that change them.</summary>
    protected static void Equip(DuelSide side, params string[] skills) => side.Equip([.. skills.Select(skill => Row(skill).id)]);

    /// <summary>Taps a skill with full energy. One that the monster lacks replaces its first.</summary>
    protected static void Begin(DuelSide side, string skill)
    {
        if (side.Served.GetSkillById(Row(skill).id) == null)
            Equip(side, skill);
        side.Recharge();
        side.Use(side.Served.GetSkillById(Row(skill).id)!.m_skillIndex);
        Assert.Equal(StateTags.CAST, side.Served.CurrentStateTag);
    }

    protected void Perform(DuelSide side, string skill)
    {
        Begin(side, skill);
        PlayUntilIdle();
    }

    /// <summary>What the enemy loses while the local player performs a skill.</summary>
    protected int Deal(string skill)
    {
        var before = Enemy.Served.CurHP;
        Perform(Own, skill);
        return before - Enemy.Served.CurHP;
    }

    protected void PlayUntilEnded(DuelSide side, string buff)
    {
        Assert.True(Has(side, buff), $"There is no {buff}");
        PlayUntil(() => !Has(side, buff), seconds: 60);
    }
}
