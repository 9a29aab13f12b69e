using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Why a battle was lost, or ended in a draw, and what helps next time.</summary>
/// <param name="Loss">In health; 0 if it was no skill.</param>
internal sealed record DefeatReason(Sprite? Icon, string Title, int Loss, string Advice)
{
    /// <summary>Seconds from seeing a cast to the click that answers it.</summary>
    private const float ReactionTime = 0.5f;

    /// <summary>Null if this game has not seen enough of the battle to tell.</summary>
    /// <param name="wounds">None if nobody has lost by them, or if this game has not seen all of them.</param>
    public static DefeatReason? Find(Player? player, WoundTally? wounds)
    {
        if (player is { mMonstersAlive.Value: > 0 })
            return new(Widgets.GetIcon("timer"), GetLocalizedValue("DefeatReason_time"), 0, GetLocalizedValue("DefeatReason_timeAdvice"));
        if (player?.MonsterTeam is not { } members || wounds?.Worst is not { } skill)
            return null;
        var team = Enumerable.Range(0, members.NumMonsters).Select(slot => members.GetMonster(slot)!).ToList();
        var icon = GameDataManager.Instance.GetIconForSkill(skill.id);
        return new(icon, GetLocalizedValue(skill.localizedName), wounds.GetLoss(skill), GetAdvice(skill, team));
    }

    private static string GetAdvice(SkillDef skill, List<MonsterDataInBattle> team)
    {
        var turbos = team.FindAll(monster => UserData.FindTurboStyle(monster) != null);
        if (turbos.Exists(monster => monster.statistics.styleActivated) && !turbos.Exists(monster => monster.statistics.turboUsed))
            return GetLocalizedValue("DefeatReason_turbo");
        var skills = team.SelectMany(GetSkills).ToList();
        var debuff = BuffControllerBase.FindDef(skill.buffName) is { isDebuff: true } buff ? buff : null;
        var comesWithItsCast = skill.DoesDamage || debuff != null;
        if (comesWithItsCast && skills.Find(IsDodge) is { } dodge)
            return Format("DefeatReason_dodge", dodge);
        if (skills.Find(own => IsInterruption(own, skill)) is { } interruption)
            return Format("DefeatReason_interrupt", interruption);
        var staysBehind = !skill.DoesDamage && debuff is { removableWithChange: true };
        return GetLocalizedValue(staysBehind ? "DefeatReason_swap" : "DefeatReason_learn");
    }

    private static IEnumerable<SkillDef> GetSkills(MonsterDataInBattle monster) => Enumerable.Range(0, MonsterData.SkillSlots)
        .Select(slot => GameDataManager.Instance.SkillDefs.GetValueOrDefault(monster.GetSkill(slot)))
        .OfType<SkillDef>();

    /// <summary>Other ways to evade help against some attacks only.</summary>
    private static bool IsDodge(SkillDef skill) => BuffControllerBase.FindDef(skill.buffName)?.controllerScript == nameof(Dodge);

    private static bool IsInterruption(SkillDef own, SkillDef cast) =>
        own.HasInterruptFlag(InterruptFlags.Cast) && own.castTime + own.ReachTime + ReactionTime < cast.castTime;

    private static string Format(string key, SkillDef skill) =>
        string.Format(GetLocalizedValue(key), GetLocalizedValue(skill.localizedName));
}
