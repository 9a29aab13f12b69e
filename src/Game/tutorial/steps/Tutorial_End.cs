namespace MonsterFive;

/// <summary>Closes a step, and starts the next.</summary>
public sealed class Tutorial_End : TutorialStateBase
{
    protected override void OnStateEnter() => tutorialUtils.AdvanceToNextTutorial();
}
