/*
 * Shows only the welcome screen, with no starter chosen, and reports done when the player taps;
 * leaving clears the next button.
 */
namespace MonsterFive;

/// <summary>The narrator introduces himself.</summary>
public sealed class Tutorial0_Wellcome : TutorialStateBase
{
    protected override void OnStateEnter()
    {
        var screen = menuSceneLinker.tutorial1_WellcomeScreen;
        menuSceneLinker.ShowOnly(screen.Object);
        screen.Show(chosen: null);
        SayAndWaitForTap("Tutorial1_Wellcome", ReportDone);
    }

    protected override void OnStateExit() => ClearButton(menuSceneLinker.nextButton);
}
