using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class PoolAndBarrierTests : GameTest
{
    [Fact]
    public void PoolReusesWhatIsNotActive()
    {
        var parent = Scenes.Add(new SceneObject("Parent"));
        var pool = new SimplePool(new Template(() => new SceneObject("Copy")), 2, parent: parent);
        var first = pool.Get();
        var second = pool.Get();

        var third = pool.Get();
        first!.Active = false;

        Assert.Equal((3, 2, 1), (pool.pool.Count, pool.GetActiveCount(), pool.Count));
        Assert.Same(first, pool.Get());
        Assert.NotSame(second, third);

        pool.willGrow = false;
        Assert.Null(pool.Get());
        parent.Active = false;
        Assert.Equal(3, pool.Count);
    }

    [Fact]
    public void PoolPlacesReusedAndNewCopiesAndTakesAllBack()
    {
        var parent = Scenes.Add(new SceneObject("Parent") { LocalPosition = new(10, 0, 0) });
        var pool = new SimplePool(new Template(() => new SceneObject("Copy")), 1, parent: parent);
        var place = new Vector3(1, 2, 3);

        var reused = pool.Get(place, Quaternion.Identity)!;
        var grown = pool.Get(place, Quaternion.Identity)!;

        Assert.All([reused, grown], copy => Assert.Equal((place, true), (copy.Position, copy.ActiveInHierarchy)));
        Assert.Same(parent, reused.Parent);
        Assert.Null(grown.Parent);
        pool.DisableAll();
        Assert.Equal(2, pool.Count);
    }

    [Fact]
    public void CommandListAnswersWhenItsLastCommandHasFinished()
    {
        var steps = new List<string>();
        var list = new AsyncCommandList(() => steps.Add("done"));
        list.AddCommand(new(list.OnCommandFinished));
        list.AddCommand(new(() => steps.Add("slow one started")));

        list.Execute();
        Assert.Equal(["slow one started"], steps);
        list.OnCommandFinished();

        Assert.Equal(["slow one started", "done"], steps);
    }

    [Fact]
    public void BarrierAnswersOnceWhenAllHaveReported()
    {
        var answers = new List<bool>();
        var outstanding = new List<int>();
        SingleThreadBarrier? barrier = null;
        barrier = new SingleThreadBarrier(2, success =>
        {
            answers.Add(success);
            barrier!.NotifyTaskCompletion(true);
        });
        barrier.NotificationReceived += outstanding.Add;

        barrier.NotifyTaskCompletion(false);
        Assert.Empty(answers);
        barrier.NotifyTaskCompletion(true);

        Assert.Equal([false], answers);
        Assert.Equal([1, 0, -1], outstanding);
    }

    [Fact]
    public void LaterCallSkipsADestroyedObject()
    {
        var called = "";
        var living = Scenes.Add(new SceneObject("Living"));
        var dead = Scenes.Add(new SceneObject("Dead"));
        foreach (var item in new[] { living, dead })
        {
            item.WaitForOneFrame(() => called += item.Name + "1 ");
            item.WaitFor(0.5f, () => called += item.Name + "2 ");
        }
        dead.Destroy();

        Step();
        Assert.Equal("Living1 ", called);
        Step(seconds: 0.5);
        Assert.Equal("Living1 Living2 ", called);
    }
}
