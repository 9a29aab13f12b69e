/*
 * Closes the popups, lets the narrator speak over the grey screen, and then points at the home
 * button. A click hides the pointer and the narrator, and the state reports done through the
 * callback of his exit.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Closes the editor, and leads back to the home page.</summary>
public sealed class Tutorial3_YouLearnedANewSkill : TutorialStateBase
{
    private Button HomeButton => menuSceneLinker.Navigation_BattleScreenButton;

    public void OnBattleScreenButtonClick()
    {
        tutorialUtils.HidePointer();
        tutorialUtils.CharacterHide(ReportDone);
    }

    protected override void OnStateEnter()
    {
        ShowGreyScreen();
        tutorialUtils.DisableAllPopups();
        Say("Tutorial3_YouLearnedANewSkill", () => PointAt(HomeButton.Object));
        Listen(HomeButton.Click, OnBattleScreenButtonClick);
    }

    protected override void OnStateExit() => StopPointingAt(HomeButton.Object);
}
