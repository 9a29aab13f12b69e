/*
 * Opens the skin popup as mandatory and reports done when its change event fires. The tutorial
 * counts as finished only on exit, which closes the popup, gives the menu its controls back, sets
 * the progress and raises the analytics event.
 */
namespace MonsterFive;

/// <summary>Waits until the player has chosen a trainer, which finishes the tutorial.</summary>
public sealed class Tutorial17_ChooseSkin : TutorialFormState
{
    public void OnPlayerSkinChanged() => ReportDone();

    protected override void OnStateEnter()
    {
        var popup = menuSceneLinker.playerSkinPopup;
        ShowMandatory(popup);
        popup.OnPlayerSkinChangedEvent.Add(OnPlayerSkinChanged);
        // Undoes the subscription above, since the popup's event is not registered through Listen
        // here.
        AddCleanUp(() => popup.OnPlayerSkinChangedEvent.Remove(OnPlayerSkinChanged));
    }

    protected override void OnStateExit()
    {
        var linker = menuSceneLinker;
        linker.playerSkinPopup.CloseIfOpen();
        linker.TutorialProgressPanel.Object.Active = false;
        linker.TrainerSprite.Active = true;
        linker.PlayerNameButton.Interactable = true;
        linker.battleButton.Interactable = true;
        User.tutorialProgress = UserData.TutorialFinished;
        AnalyticsEvents.TutorialCompleted.Raise();
    }
}
