/*
 * Fixes the order in which scene objects and their components get the hooks wake, enable, start,
 * step, late, disable and destroy. A test builds a tree of Probe components that write "name.hook"
 * into the shared Calls list, advances frames with Step, and compares the text from TakeCalls.
 * TakeCalls also empties the list, so each comparison covers just what happened since the one
 * before. Probes whose hooks are of no interest get a list of their own, and their On callback
 * lets a test act in the middle of a hook.
 */
namespace MonsterFive.Engine.Tests;

public class LifecycleTests : SceneTest
{
    [Fact]
    public void HooksRunParentFirstAndOnlyInAScene()
    {
        var tree = new SceneObject("parent")
        {
            Components = [new Probe("a", Calls), new Probe("b", Calls)],
            Children = [new SceneObject("child") { Components = [new Probe("c", Calls)] }],
        };
        // The tree belongs to no scene yet, so a frame must not reach it.
        Step();
        Assert.Equal("", TakeCalls());

        Scenes.Add(tree);
        // Waking and enabling happen within Add, without a frame: the whole tree wakes first, then
        // the whole tree is enabled. Starting waits for the next step.
        Assert.Equal("a.wake b.wake c.wake a.enable b.enable c.enable", TakeCalls());

        Step();
        Assert.Equal("a.start b.start c.start a.step b.step c.step a.late b.late c.late", TakeCalls());

        tree.Children[0].Active = false;
        Step();
        Assert.Equal("c.disable a.step b.step a.late b.late", TakeCalls());

        tree.Destroy();
        // Children end before their parent, and each component gets disable directly followed by
        // destroy. The child was already switched off, so it gets destroy alone.
        Assert.Equal("c.destroy a.disable a.destroy b.disable b.destroy", TakeCalls());
        Step();
        Assert.Equal("", TakeCalls());
    }

    [Fact]
    public void SwitchedOffComponentWakesButNeitherStartsNorSteps()
    {
        var probe = new Probe("a", Calls) { Enabled = false };
        Scenes.Add(new SceneObject { Components = [probe] });
        Step();
        Assert.Equal("a.wake", TakeCalls());
        // Waking is not repeated here; the enable and start that were held back now come before
        // the first step.
        probe.Enabled = true;
        Step();
        Assert.Equal("a.enable a.start a.step a.late", TakeCalls());
    }

    [Fact]
    public void WhatWakesUnderAnInactiveParentWaits()
    {
        // Both ways into the inactive parent, a component added to it and a child attached to it,
        // put off even the wake. Activation then wakes all before it enables any.
        var parent = Scenes.Add(new SceneObject { Active = false });
        parent.Add(new Probe("a", Calls));
        new SceneObject { Components = [new Probe("b", Calls)] }.SetParent(parent);
        Assert.Equal("", TakeCalls());
        parent.Active = true;
        Assert.Equal("a.wake b.wake a.enable b.enable", TakeCalls());
    }

    [Fact]
    public void MadeInAStepIsStartedButNotSteppedInThatFrame()
    {
        Scenes.Add(new SceneObject
        {
            Components = [new Probe("a", [])
            {
                // Runs in the start phase, before stepping begins, so b still gets its step in
                // this same frame.
                On = hook => { if (hook == "start") Scenes.Add(new SceneObject { Components = [new Probe("b", Calls)] }); },
            }],
        });
        Step();
        Assert.Equal("b.wake b.enable b.start b.step b.late", TakeCalls());

        var made = false;
        Scenes.Add(new SceneObject
        {
            Components = [new Probe("c", [])
            {
                On = hook =>
                {
                    // The flag keeps c from making a new object in each frame. As d appears in the
                    // step phase, it is started and gets its late hook, but its first step belongs
                    // to the next frame.
                    if (hook != "step" || made)
                        return;
                    made = true;
                    Scenes.Add(new SceneObject { Components = [new Probe("d", Calls)] });
                },
            }],
        });
        Step();
        Assert.Equal("b.step d.wake d.enable d.start b.late d.late", TakeCalls());
    }

    [Fact]
    public void ObjectsMayDestroyEachOtherWhileTheyStep()
    {
        SceneObject? victim = null;
        // The callback reads the variable when it runs, not when it is made, so victim may be
        // assigned afterwards. By the step hook it holds b.
        Scenes.Add(new SceneObject { Components = [new Probe("a", Calls) { On = hook => { if (hook == "step") victim!.Destroy(); } }] });
        victim = Scenes.Add(new SceneObject { Components = [new Probe("b", Calls)] });
        Scenes.Add(new SceneObject { Components = [new Probe("c", Calls)] });
        Calls.Clear();
        Step();
        // Here b has started but ends before its turn: it gets neither step nor late, and removing
        // it from the middle must not make the frame skip c.
        Assert.Equal("a.start b.start c.start a.step b.disable b.destroy c.step a.late c.late", TakeCalls());
    }

    [Fact]
    public void AnErrorInAHookIsLoggedAndTheFrameGoesOn()
    {
        // Every hook of a throws, with the hook's name as the message. The neighbour b on the same
        // object must still get all of its own.
        Scenes.Add(new SceneObject
        {
            Components = [new Probe("a", []) { On = hook => throw new InvalidOperationException(hook) }, new Probe("b", Calls)],
        });
        Step();
        Assert.Equal("b.wake b.enable b.start b.step b.late", TakeCalls());
        // The second word of each logged line is the exception's message, so this shows one entry
        // for each failed hook, in order.
        Assert.Equal("wake enable start step late", string.Join(" ", Logged.Select(line => line.Split(' ')[1])));
    }

    [Fact]
    public void DestroyedObjectsCountAsNoneAndDoNoHarm()
    {
        var item = Scenes.Add(new SceneObject("gone") { Components = [new Probe("a", [])] });
        var component = item.Get<Probe>();
        item.Destroy();
        // The second call must pass without harm, as must the changes further down to the
        // destroyed object.
        item.Destroy();
        Assert.True(item.IsNullOrDestroyed());
        Assert.True(component.IsNullOrDestroyed());
        item.Active = false;
        item.Position = new(1, 2, 3);
        item.Add(new Probe("b", Calls));
        new SceneObject("child").SetParent(item);
        Assert.Empty(item.Children);
        Assert.Equal("", TakeCalls());
        Assert.Null(Scenes.FindByName("gone"));
    }

    [Fact]
    public void TimedDestructionCountsGameTime()
    {
        var item = Scenes.Add(new SceneObject());
        // 0.4 seconds are short of the limit, and 0.4 + 0.2 = 0.6 are past it.
        item.Destroy(0.5f);
        Step(seconds: 0.4);
        Assert.False(item.IsDestroyed);
        Step(seconds: 0.2);
        Assert.True(item.IsDestroyed);
    }

    [Fact]
    public void AComponentDestroyedBeforeItsStartNeverStarts()
    {
        var probe = new Probe("a", Calls);
        Scenes.Add(new SceneObject { Components = [probe] });
        probe.Destroy();
        Step();
        // Add has already enabled the probe, so its end brings a disable as well; the start, which
        // waited for the frame, is dropped.
        Assert.Equal("a.wake a.enable a.disable a.destroy", TakeCalls());
    }

    [Fact]
    public void AChildHiddenByItsParentsHooksIsHidden()
    {
        var child = new SceneObject { Components = [new Probe("child", Calls)] };
        var parent = Scenes.Add(new SceneObject
        {
            Components = [new Probe("parent", []) { On = hook => child.Active = hook != "disable" }],
            Children = [child],
        });
        Step();
        TakeCalls();
        parent.Active = false;
        Step();
        Assert.Equal("child.disable", TakeCalls());
    }

    [Fact]
    public void WhatStoodOutsideTheSceneForAWhileStepsOnceAFrame()
    {
        var inner = Scenes.Add(new SceneObject { Components = [new Probe("a", Calls)] });
        var outer = new SceneObject();
        // Moves an object that the scene already knows below one that stands outside, and then
        // brings both in. If the first registration lived on, a would step twice in a frame.
        inner.SetParent(outer);
        Scenes.Add(outer);
        TakeCalls();
        Step();
        Assert.Equal("a.start a.step a.late", TakeCalls());
    }

    [Fact]
    public void AnObjectEndsOnceAndTakesNothingNewMeanwhile()
    {
        SceneObject item = null!;
        // During wake and enable the variable item is still null, because Add has not returned.
        // EndAgain gets past those hooks by returning early for all but "disable".
        item = Scenes.Add(new SceneObject { Components = [new Probe("a", Calls) { On = EndAgain }] });
        item.Destroy();
        Step();
        Assert.Equal("a.wake a.enable a.disable a.destroy", TakeCalls());

        void EndAgain(string hook)
        {
            if (hook != "disable")
                return;
            // Called while the destruction is already under way: it must not begin a second round,
            // and what the next lines attach must never wake.
            item.Destroy();
            item.Add(new Probe("late", Calls));
            new SceneObject { Components = [new Probe("child", Calls)] }.SetParent(item);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ListeningEndsWithTheComponentEvenIfItNeverWoke(bool active)
    {
        var news = new GameEvent<string>();
        var parent = Scenes.Add(new SceneObject { Active = active });
        var listener = parent.Add(new Listener(Calls));
        listener.ListenTo(news);
        // With the inactive parent the listener has not woken, yet it hears this. Destroying the
        // parent must therefore end subscriptions of components without a wake behind them.
        news.Raise("first");
        parent.Destroy();
        // Subscribing after the end must have no effect either, or "second" would show up below.
        listener.ListenTo(news);
        news.Raise("second");
        Assert.Equal("first", TakeCalls());
    }

    [Fact]
    public void SwitchingATreeOffAndOnAllocatesNothing()
    {
        var root = Scenes.Add(new SceneObject { Children = [new SceneObject { Components = [new SpriteRenderer()] }] });
        // A first round lets one-time costs, such as compiling methods and growing lists, fall
        // outside the measurement.
        Blink();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Blink();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Blink()
        {
            root.Active = false;
            root.Active = true;
        }
    }

    private sealed class Listener(List<string> calls) : Component
    {
        public void ListenTo(GameEvent<string> news) => Listen(news, calls.Add);
    }
}
