/*
 * Checks that a view hears of entering and leaving states as its monster changes them on the
 * client, by recording the hooks of a small subclass.
 */
namespace MonsterFive.Game.Tests;

public sealed class MonsterStateMachineBehaviourTests : BattleTest
{
    [Fact]
    public void AViewEntersAndLeavesStatesWithItsMonster()
    {
        EnterOnServer(StateTags.CAST);
        var view = new View(Heard);
        // The monster is already casting, so the view enters that state at once instead of waiting
        // for the next change.
        view.Initialize(Mine);
        EnterOnServer(StateTags.IDLE);
        Assert.Equal("+cast -cast +idle", TakeHeard());

        view.Release();
        EnterOnServer(StateTags.CAST);
        EnterOnServer(StateTags.IDLE);
        // A released view stays silent even when it is initialised again.
        view.Initialize(Mine);
        Assert.Empty(Heard);
    }

    [Fact]
    public void AViewFollowsOneMonsterAtATime()
    {
        EnterOnServer(StateTags.IDLE);
        var view = new View(Heard);
        view.Initialize(Mine);
        // Moving to another monster leaves the old one's state, and the cast that follows on the
        // old one goes unheard.
        view.Initialize(Theirs);
        EnterOnServer(StateTags.CAST);
        Assert.Equal("+idle -idle", TakeHeard());
    }

    private sealed class View(List<string> heard) : MonsterStateMachineBehaviour
    {
        public void Release() => CustomOnDestroy();

        protected override void CAST_OnEnterState() => heard.Add("+cast");

        protected override void CAST_OnExitState() => heard.Add("-cast");

        protected override void IDLE_OnEnterState() => heard.Add("+idle");

        protected override void IDLE_OnExitState() => heard.Add("-idle");
    }
}
