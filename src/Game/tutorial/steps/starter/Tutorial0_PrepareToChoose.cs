/*
 * Waits for a tap on the narrator's line, dismisses him and reports done; leaving also hides the
 * welcome screen and clears its next button.
 */
namespace MonsterFive;

/// <summary>The narrator announces the choice of a starter.</summary>
public sealed class Tutorial0_PrepareToChoose : TutorialStateBase
{
    protected override void OnStateEnter() =>
        SayAndWaitForTap("Tutorial1_AreYouReadyToChoose", () => tutorialUtils.CharacterHide(ReportDone));

    protected override void OnStateExit()
    {
        menuSceneLinker.tutorial1_WellcomeScreen.Object.Active = false;
        ClearButton(menuSceneLinker.nextButton);
    }
}
