using MonsterFive.Engine;

namespace MonsterFive;

public partial class SkillControllerBase
{
    /// <summary>Fills a list with the monsters that a skill of this kind can aim at. False if one of them must still be chosen.</summary>
    public static bool GetPossibleTargets(MonsterController monster, SkillDef.TargetType targetType, List<MonsterController> targets)
    {
        var battle = monster.CurrentBattle;
        var possible = targetType switch
        {
            SkillDef.TargetType.EnemySingle or SkillDef.TargetType.EnemyAll => battle?.GetEnemies(monster),
            SkillDef.TargetType.AllySingle or SkillDef.TargetType.AllyAll => battle?.GetAllies(monster),
            SkillDef.TargetType.Single or SkillDef.TargetType.All => battle?.Monsters,
            SkillDef.TargetType.Self => [monster],
            _ => null,
        };
        targets.Clear();
        targets.AddRange(possible ?? []);
        return targetType switch
        {
            SkillDef.TargetType.EnemySingle or SkillDef.TargetType.AllySingle => targets.Count == 1,
            SkillDef.TargetType.Single => false,
            _ => true,
        };
    }

    /// <summary>The monsters that a use of the skill aims at; null, with a log line, when the choice is none.</summary>
    /// <param name="targetIndex">A player's number. It counts only where there is a choice.</param>
    public static List<MonsterController>? GetSelectedTargetsFromIndex(
        MonsterController monster, int targetIndex, SkillDef.TargetType targetType)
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
