/*
 * Shows the welcome screen and, after a tap, sends the index of the chosen starter to the back
 * end. A failed call is repeated after a delay, without a limit on the tries. The first reply that
 * comes through ends the loop, and the state reports done once the narrator is dismissed.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks the back end for the chosen starter, until it answers.</summary>
public sealed class Tutorial0_GoodChoice : TutorialStateBase
{
    /// <summary>Seconds between two tries.</summary>
    private const float RetryDelay = 2;

    private WelcomeFace Face => menuSceneLinker.tutorial1_WellcomeScreen;

    public void TryToUploadSelection()
    {
        // Stays set through the retries, because only a reply that came through clears it.
        Face.IsBusy = true;
        MainMenuManager.RunScript("RequestStarter", new { StarterMonsterIndex = menuSceneLinker.selectedStarter }, OnReply);
    }

    protected override void OnStateEnter()
    {
        Face.Object.Active = true;
        SayAndWaitForTap("Tutorial1_GoodChoice", TryToUploadSelection);
    }

    protected override void OnStateExit() => Face.Object.Active = false;

    private void OnReply(bool success, object? reply)
    {
        if (!success)
        {
            Log.Error("[Tutorial1_Step3] - Starter request failed - couldn't connect");
            tutorialUtils.WaitFor(RetryDelay, TryToUploadSelection);
            return;
        }
        // A refusal in the reply is logged but not retried, and the step goes on.
        var result = MainMenuManager.ReadReply<GrantStarterResult>(reply);
        if (result is { success: true })
            Log.Info("[Tutorial1_Step3] - Starter request success");
        else
            Log.Error("[Tutorial1_Step3] - Starter request failed: " + result?.message);
        Face.IsBusy = false;
        tutorialUtils.CharacterHide(ReportDone);
    }
}
