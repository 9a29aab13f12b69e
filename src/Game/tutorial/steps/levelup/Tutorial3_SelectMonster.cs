namespace MonsterFive;

/// <summary>Invites a tap on the team's first monster. The rest of the menu stays usable.</summary>
public sealed class Tutorial3_SelectMonster : TutorialStateBase
{
    public void OnFirstMonsterClicked(CollectionDataBase? data) => ReportDone();

    public void Cancel(int prevTab, int curTab)
    {
        if (curTab != UIClientOffline.TeamTab)
            Report(TutorialFlags.Cancel);
    }

    protected override void OnStateEnter()
    {
        tutorialUtils.InviteTap(menuSceneLinker.FirstMonsterPanel.Object);
        Listen(menuSceneLinker.FirstMonsterPanel.OnClickEvent, OnFirstMonsterClicked);
        FollowMainTabs(Cancel);
    }

    protected override void OnStateUpdate()
    {
        // The editor counts however it was opened: a level-up that went unnoticed could not be repeated.
        if (menuSceneLinker.MonsterEditorScreen.IsOpen)
            ReportDone();
    }

    protected override void OnStateExit() => tutorialUtils.EndInvitation();
}
