namespace MonsterFive;

/// <summary>Waits until the player has a name, and then starts the next step by itself.</summary>
public sealed class Tutorial8_ChooseName : TutorialFormState
{
    public void OnPlayerNameSetUp()
    {
        menuSceneLinker.playerNamePopup.CloseIfOpen();
        tutorialUtils.AdvanceToNextTutorial();
        ReportDone();
    }

    protected override void OnStateEnter()
    {
        var popup = menuSceneLinker.playerNamePopup;
        ShowMandatory(popup);
        popup.PlayerNameSetUp += OnPlayerNameSetUp;
        AddCleanUp(() => popup.PlayerNameSetUp -= OnPlayerNameSetUp);
    }
}
