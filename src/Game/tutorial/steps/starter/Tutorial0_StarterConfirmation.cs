/*
 * Shows the chosen starter with a question made from its index, and turns the narrator's two
 * buttons into the flags Accept and Cancel.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The narrator asks whether the player is sure. Only his two buttons lead on.</summary>
public sealed class Tutorial0_StarterConfirmation : TutorialStateBase
{
    private const string StarterPreference = "StarterMonsterRaceId";

    /// <summary>
    /// Null when the stored index lies outside the list; the question is then empty.
    /// </summary>
    private StarterInfo? Chosen => StarterInfo.GetAll().ElementAtOrDefault(menuSceneLinker.selectedStarter);

    public void OnAcceptButtonClicked()
    {
        // Stores the race and not the index: index 1 is saved as race 4, and no choice as 0.
        Preferences.SetInt(StarterPreference, Chosen?.monsterRaceId ?? 0);
        Report(TutorialFlags.Accept);
    }

    /// <summary>
    /// Cancel dismisses the narrator before it reports, whereas Accept reports at once.
    /// </summary>
    public void OnCancelButtonClicked() => tutorialUtils.CharacterHide(() => Report(TutorialFlags.Cancel));

    protected override void OnStateEnter()
    {
        menuSceneLinker.tutorial1_WellcomeScreen.Show(Chosen);
        var question = Chosen == null ? "" : $"Tutorial1_ConfirmStarter_{menuSceneLinker.selectedStarter}";
        tutorialUtils.CharacterDisplaysTextWithOptions(question, textHeight: 0, callback: null);
        Listen(tutorialUtils.characterManager.CancelButtonClickedEvent, OnCancelButtonClicked);
        Listen(tutorialUtils.characterManager.AcceptButtonClickedEvent, OnAcceptButtonClicked);
    }
}
