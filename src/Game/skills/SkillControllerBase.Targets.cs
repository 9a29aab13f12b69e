using MonsterFive.Engine;

namespace MonsterFive;

public partial class SkillControllerBase
{
    /// <summary>Fills a list with the monsters that a skill of this kind can aim at. False if one of them must still be chosen.</summary>
    public static bool GetPossibleTargets(MonsterController monster, SkillDef.TargetType targetType, List<MonsterController> targets)
    {
        targets.Clear();
        var battle = monster.CurrentBattle!;
        switch (targetType)
        {
            case SkillDef.TargetType.EnemySingle:
                targets.AddRange(battle.GetEnemies(monster) ?? []);
                return targets.Count == 1;
            case SkillDef.TargetType.EnemyAll:
                targets.AddRange(battle.GetEnemies(monster) ?? []);
                return true;
            case SkillDef.TargetType.AllySingle:
                targets.AddRange(battle.GetAllies(monster) ?? []);
                return targets.Count == 1;
            case SkillDef.TargetType.AllyAll:
                targets.AddRange(battle.GetAllies(monster) ?? []);
                return true;
            case SkillDef.TargetType.Self:
                targets.Add(monster);
                return true;
            case SkillDef.TargetType.Single:
                targets.AddRange(battle.Monsters);
                return false;
            case SkillDef.TargetType.All:
                targets.AddRange(battle.Monsters);
                return true;
            default:
                return true;
        }
    }

    /// <summary>The monsters that a use of the skill aims at; null, with a log line, when the choice is none.</summary>
    /// <param name="targetIndex">A player's number. It counts only where there is a choice.</param>
    public static List<MonsterController>? GetSelectedTargetsFromIndex(MonsterController monster, int targetIndex, SkillDef.TargetType targetType)
    {
        var targets = new List<MonsterController>();
        if (!GetPossibleTargets(monster, targetType, targets))
        {
            var chosen = targetIndex < 0 ? null : targets.Find(target => target.PlayerNumber == targetIndex);
            if (chosen == null)
            {
                Log.Error("[GetSelectedTargetsFromIndex] Invalid target for index:{0}", targetIndex);
                return null;
            }
            return [chosen];
        }
        if (targets.Count == 0)
            Log.Error("[GetSelectedTargetsFromIndex] No targets found");
        return targets;
    }
}
