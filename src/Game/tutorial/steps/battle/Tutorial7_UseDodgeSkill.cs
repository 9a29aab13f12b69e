/*
 * Waits for the enemy to cast, then freezes the battle and asks for the dodge. OnAllMonstersReady
 * finds the enemy and blocks both tabs, and OnExplained frees them and picks the slot before the
 * base lesson goes on.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Teaches the dodge, as the opponent begins to cast.</summary>
public sealed class Tutorial7_UseDodgeSkill() : TutorialSkillLesson(slot: 0)
{
    private MonsterController? _enemyMonsterController;
    private UIObject? _teamTabButton;
    private UIObject? _skillsTabButton;

    protected override string Explanation => "Tutorial7_UseDodgeSkill";

    protected override string GoalFlag => TutorialFlags.Done2;

    /// <summary>
    /// Without an enemy this stays false, so no pause comes from it.
    /// </summary>
    protected override bool IsTimeToPause => _enemyMonsterController?.CurrentStateTag == StateTags.CAST;

    protected override Action ClickHandler => OnSecondSkillClicked;

    public void OnSecondSkillClicked() => UseSkill();

    protected override void OnAllMonstersReady()
    {
        base.OnAllMonstersReady();
        // A flag still set from before could end the lesson early.
        m_animator.SetBool(GoalFlag, false);
        _teamTabButton = FindTeamTabButton();
        _skillsTabButton = FindSkillsTabButton();
        SetTabsBlocked(true);
        if (mPlayer?.Monster is { } monster)
            _enemyMonsterController = m_battle!.GetEnemies(monster)?.FirstOrDefault();
    }

    protected override void OnExplained()
    {
        SetTabsBlocked(false);
        // If no skill carries the tag, FindDodge gives null and the slot stays as it was.
        Slot = FindDodge() ?? Slot;
        base.OnExplained();
    }

    private int? FindDodge() => mPlayer!.Monster?.Skills.Find(skill => skill.SkillDef?.HasAITag("dodge") == true)?.m_skillIndex;

    private void SetTabsBlocked(bool isBlocked)
    {
        SetBlocked(_teamTabButton, isBlocked);
        SetBlocked(_skillsTabButton, isBlocked);
    }
}
