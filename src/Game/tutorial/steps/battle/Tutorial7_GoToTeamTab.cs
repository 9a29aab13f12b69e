using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leads to the bench. It leaves the battle frozen and the skills blocked, for the lessons that follow.</summary>
public sealed class Tutorial7_GoToTeamTab : TutorialLesson
{
    private UIObject? _teamTabButton;
    private UIObject? _skillsTabButton;

    protected override string Explanation => "Tutorial7_GoToTeamTab";

    public void OnTeamTabClicked() => ReportDone();

    protected override void OnAllMonstersReady()
    {
        _teamTabButton = FindTeamTabButton();
        _skillsTabButton = FindSkillsTabButton();
        SetSkillsBlocked(true);
        SetBlocked(_teamTabButton, true);
        SetBlocked(_skillsTabButton, true);
        PutNewMonsterOnTheBench();
    }

    protected override void OnExplained()
    {
        if (_teamTabButton == null)
            return;
        SetBlocked(_teamTabButton, false);
        PointAt(_teamTabButton);
        Listen(_teamTabButton.Get<Button>()!.Click, OnTeamTabClicked);
        mPlayer!.m_ForcedInputEnabled = true;
    }

    protected override void OnStateExit()
    {
        if (_teamTabButton != null)
            StopPointingAt(_teamTabButton);
        SetBlocked(_skillsTabButton, false);
    }

    /// <summary>On the client alone. The local servers send the team in this order already.</summary>
    private void PutNewMonsterOnTheBench()
    {
        if (mPlayer?.MonsterTeam is not { } team || team.GetMonster(1) is not { level: > 1 } starter)
            return;
        team.SwapMonster(0, 1);
        mPlayer.Monster?.SetMonsterData(starter);
    }
}
