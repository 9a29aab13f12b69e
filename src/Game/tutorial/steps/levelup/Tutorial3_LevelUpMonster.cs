namespace MonsterFive;

/// <summary>Invites a tap on the editor's level-up button, and waits until the celebration is closed.</summary>
public sealed class Tutorial3_LevelUpMonster : TutorialStateBase
{
    private int _levelsAtEntry;

    private static int Levels => User.MonsterPool.Sum(monster => monster.level);

    public void OnLevelUpButtonClick()
    {
        tutorialUtils.EndInvitation();
        tutorialUtils.HideTutorialHint();
    }

    /// <summary>A refusal closes the window too. The back end is then still at this step, and would refuse the next battle.</summary>
    public void OnLevelUpScreenFinished()
    {
        if (Levels > _levelsAtEntry)
            ReportDone();
        else
            tutorialUtils.InviteTap(menuSceneLinker.LevelUpButton.Object);
    }

    protected override void OnStateEnter()
    {
        _levelsAtEntry = Levels;
        tutorialUtils.InviteTap(menuSceneLinker.LevelUpButton.Object);
        Listen(menuSceneLinker.LevelUpButton.Click, OnLevelUpButtonClick);
        Listen(menuSceneLinker.levelUpWindow.OnClose, OnLevelUpScreenFinished);
    }

    protected override void OnStateUpdate()
    {
        if (!menuSceneLinker.MonsterEditorScreen.IsOpen)
            Report(TutorialFlags.Cancel2);
    }

    protected override void OnStateExit() => tutorialUtils.EndInvitation();
}
