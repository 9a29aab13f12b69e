/*
 * Opens the matchmaking screen with its battle button hidden, and shows the button when the
 * narrator has spoken. A click clears the button, hides the other menu screens, shows the search
 * and dismisses the narrator, whose exit reports done.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player presses the tutorial's battle button. Leaving starts the next step, which searches the battle.</summary>
public sealed class Tutorial0_LetsBattle : TutorialStateBase
{
    private UIObject BattleButton => tutorialUtils.TutorialBattleButton.Object;

    protected override void OnStateEnter()
    {
        tutorialUtils.TutorialMatchmakingScreen.Active = true;
        tutorialUtils.TutorialMatchmakingScreenLoadingEffect.Active = false;
        BattleButton.Active = false;
        Listen(tutorialUtils.TutorialBattleButton.Click, OnBattleButtonClick);
        Say("Tutorial1_LetsBattle", ShowBattleButton, raise: -30);
    }

    /// <summary>
    /// Done on exit, so the next tutorial is started whatever reported this state's end.
    /// </summary>
    protected override void OnStateExit() => tutorialUtils.AdvanceToNextTutorial();

    private void ShowBattleButton()
    {
        BattleButton.Active = true;
        tutorialUtils.PlayAnimationOnElement(BattleButton);
    }

    private void OnBattleButtonClick()
    {
        ClearButton(BattleButton);
        menuSceneLinker.ShowOnly(null);
        tutorialUtils.ShowSearch();
        tutorialUtils.CharacterHide(ReportDone);
    }
}
