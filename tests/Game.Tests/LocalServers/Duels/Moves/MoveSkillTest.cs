namespace MonsterFive.Game.Tests;

/// <summary>A duel of monsters that survive every test, with skills by their names.</summary>
public abstract class MoveSkillTest : DuelTest
{
    protected const int Health = 1000;

    protected static int Value(string skill, string key = "damage") => (int)Row(skill).GetCustomDataFloat(key);

    protected static int LostBy(DuelSide side) => Health - side.Served.CurHP;

    protected static bool Bears(DuelSide side, string buff) => side.Shown.HasBuff(BuffDef.GenerateIdFromName(buff));

    /// <summary>
    /// The local player has the skill in slot 0, then Claws; the enemy has its own in slot 0, then CinderSpit and MindNudge.
    /// </summary>
    protected void StartWith(string skill, string enemySkill = "Claws")
    {
        Start(adjust: monster => monster.curHP = monster.maxHP = Health);
        Own.Equip(Row(skill).id, Claws);
        Enemy.Equip(Row(enemySkill).id);
    }
}
