/*
 * Prepares a monster on entry by announcing it, replacing its style, placing it at home and
 * resetting its battle time.
 */
namespace MonsterFive;

/// <summary>The monster comes onto the field, and its time there starts.</summary>
public sealed class Spawn(MonsterController monster) : MonsterState(monster)
{
    public override StateTags Tag => StateTags.SPAWN;

    protected override void Client_OnEnter()
    {
        BattleEvents.ClientOnMonsterControllerSpawnEnter.Raise(Monster);
        // The old style must go first, while the property still refers to it.
        Monster.StyleController?.Destroy();
        Monster.StyleController = StyleFactory.Create(Monster.Data.styleID);
        Monster.StyleController?.Initialize(Monster);
        // The argument is a time step, here long enough to bring the monster home at once.
        Monster.MoveTowardsInitialPosition(1000);
        Monster.Data.statistics.timeInCurrentBattle = 0;
    }
}
