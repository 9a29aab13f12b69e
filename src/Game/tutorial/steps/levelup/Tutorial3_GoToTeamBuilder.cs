/*
 * Lets the narrator speak over the grey screen and then points at the team button. The state
 * follows the main tabs, not that button, so it reports done whichever way the team's tab is
 * reached.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leads to the team's page.</summary>
public sealed class Tutorial3_GoToTeamBuilder : TutorialStateBase
{
    private UIObject TeamButton => menuSceneLinker.Navigation_TeamBuilderScreenButton.Object;

    public void Progress(int prevTab, int curTab)
    {
        if (curTab == UIClientOffline.TeamTab)
            ReportDone();
    }

    protected override void OnStateEnter()
    {
        ShowGreyScreen();
        Say("Tutorial3_GoToTeamBuilder", () => PointAt(TeamButton));
        FollowMainTabs(Progress);
    }

    protected override void OnStateExit()
    {
        StopPointingAt(TeamButton);
        tutorialUtils.CharacterHide();
    }
}
