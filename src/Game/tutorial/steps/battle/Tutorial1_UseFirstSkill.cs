/*
 * Sets up the shared skill lesson for slot 0, with its text and a click handler calling UseSkill.
 */
namespace MonsterFive;

/// <summary>Teaches what a skill button does.</summary>
public sealed class Tutorial1_UseFirstSkill() : TutorialSkillLesson(slot: 0)
{
    protected override string Explanation => "Tutorial2_TimeToAttack";

    protected override Action ClickHandler => OnFirstSkillClicked;

    public void OnFirstSkillClicked() => UseSkill();
}
