namespace MonsterFive;

/// <summary>Branches a step by the scene that it runs in.</summary>
public sealed class Tutorial_Start_Switch : TutorialStateBase
{
    public Tutorial_Start_Switch() => targetSceneName = "";

    protected override void OnStateEnter()
    {
        if (TutorialUtils.IsInArena)
            Report(TutorialFlags.Battle);
        else if (IsInMenu)
            Report(TutorialFlags.Menu);
    }
}
