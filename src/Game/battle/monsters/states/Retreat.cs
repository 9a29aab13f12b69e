/*
 * Times a monster's departure: the timer starts at totalRetreatTime, is run down by the base class
 * and is cleared on exit.
 */
namespace MonsterFive;

/// <summary>The monster leaves the field.</summary>
public sealed class Retreat(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.RETREAT;

    public override void Client_OnExit() => Timer = 0;

    protected override void Client_OnEnter()
    {
        Timer = MonsterController.totalRetreatTime;
        Monster.Data.statistics.timeInCurrentBattle = 0;
    }
}
