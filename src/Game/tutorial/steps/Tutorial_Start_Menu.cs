namespace MonsterFive;

/// <summary>
/// Prepares the home screen for a step. What it locks stays locked until the last step, or until the menu is loaded again.
/// </summary>
public sealed class Tutorial_Start_Menu : TutorialStateBase
{
    public bool allowBattleButton;
    public int academyBattlesWon;

    protected override void OnStateEnter()
    {
        menuSceneLinker.SetShopAndFriendsLocked(true);
        if (User.MonsterPool.Count > 0)
        {
            Finish();
            return;
        }
        var menu = MainMenuManager.Instance;
        menu.DataRetrievedFunction = (_, _) => Finish();
        AddCleanUp(() => menu.DataRetrievedFunction = null);
    }

    private void Finish()
    {
        var linker = menuSceneLinker;
        linker.TutorialProgressPanel.CurrentAcademicBattles = academyBattlesWon;
        linker.TutorialProgressPanel.Object.Active = true;
        TutorialUtils.MatchmakingScreen.mUITutorialProgressPanel.CurrentAcademicBattles = academyBattlesWon;
        linker.TrainerSprite.Active = false;
        // A name that the player took early would count as taken when the tutorial asks for one.
        linker.PlayerNameButton.Interactable = false;
        linker.battleButton.Interactable = allowBattleButton;
        ReportDone();
    }
}
