using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Invites a player who has left the team's page to come back.</summary>
public sealed class Tutorial3_ReturnToTeamBuilder : TutorialStateBase
{
    private UIObject TeamButton => menuSceneLinker.Navigation_TeamBuilderScreenButton.Object;

    public void Progress(int prevTab, int curTab)
    {
        if (curTab == UIClientOffline.TeamTab)
            ReportDone();
    }

    protected override void OnStateEnter()
    {
        tutorialUtils.InviteTap(TeamButton);
        FollowMainTabs(Progress);
    }

    protected override void OnStateExit() => tutorialUtils.EndInvitation();
}
