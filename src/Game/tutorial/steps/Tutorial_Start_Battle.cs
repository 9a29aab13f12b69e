namespace MonsterFive;

/// <summary>Prepares a tutorial battle once its monsters stand. Entered in the menu, it starts the search.</summary>
public sealed class Tutorial_Start_Battle : TutorialBattleState
{
    protected override void OnStateEnter() => PrepareBattle(then: ReportDone);
}
