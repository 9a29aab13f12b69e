/*
 * Tests the ways in which game code waits: routines, awaits on the main thread, posted actions and
 * events. The steps under test write words into Calls, Step lets a frame pass, and TakeCalls
 * returns the words since it was last called, joined by blanks, so that each expected text shows
 * both what ran and in which order. Routines belong to _owner, a component in the scene, and
 * depend on its object being active.
 */
using System.Collections;
using System.Diagnostics;

namespace MonsterFive.Engine.Tests;

public class WaitingTests : SceneTest
{
    private readonly Probe _owner;

    /// <summary>
    /// The owner must be in the scene before a test starts a routine on it, since an inactive
    /// object gets none.
    /// </summary>
    public WaitingTests()
    {
        _owner = new Probe("owner", []);
        Scenes.Add(new SceneObject { Components = [_owner] });
    }

    [Fact]
    public void RoutinesRunAtOnceUpToTheirFirstWait()
    {
        _owner.StartRoutine(Steps());
        Assert.Equal("begun", TakeCalls());
        Step();
        Assert.Equal("frame", TakeCalls());
        // 0.4 seconds are less than the 0.5 waited for; the next step makes it 0.6.
        Step(seconds: 0.4);
        Assert.Equal("", TakeCalls());
        Step(seconds: 0.2);
        // The inner routine runs up to its first wait inside the same frame in which the outer one
        // starts it.
        Assert.Equal("seconds inner", TakeCalls());
        Step();
        // Whoever waits for a routine goes on in the frame in which that routine ends, not one
        // later.
        Assert.Equal("inner-end outer-end", TakeCalls());

        IEnumerator Steps()
        {
            Calls.Add("begun");
            yield return null;
            Calls.Add("frame");
            yield return Wait.ForSeconds(0.5);
            Calls.Add("seconds");
            yield return _owner.StartRoutine(Inner());
            Calls.Add("outer-end");
        }

        IEnumerator Inner()
        {
            Calls.Add("inner");
            yield return null;
            Calls.Add("inner-end");
        }
    }

    /// <summary>
    /// The exception leaves one log line and does not reach Step. For the outer routine the failed
    /// one counts as ended, so "after" is still written.
    /// </summary>
    [Fact]
    public void ARoutineThatFailsEndsWithALogLineAndWhoWaitsForItGoesOn()
    {
        _owner.StartRoutine(Outer());
        Step(2);
        Assert.Equal("after", TakeCalls());
        Assert.Single(Logged);

        IEnumerator Outer()
        {
            yield return Fail();
            Calls.Add("after");
        }

        static IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void RoutinesEndWithTheObjectsActivityButNotWithTheSwitch()
    {
        _owner.StartRoutine(Count());
        // Enabled on the component has no effect on a running routine: 0 comes at the start, 1 and
        // 2 from the two frames.
        _owner.Enabled = false;
        Step(2);
        Assert.Equal("0 1 2", TakeCalls());
        // Switching the object off ends the routine for good; switching it on again does not
        // revive it.
        _owner.Object.Active = false;
        _owner.Object.Active = true;
        Step(2);
        Assert.Equal("", TakeCalls());
        _owner.Object.Active = false;
        Assert.Null(_owner.StartRoutine(Count()));

        IEnumerator Count()
        {
            for (var i = 0; ; i++)
            {
                Calls.Add(i.ToString());
                yield return null;
            }
        }
    }

    [Fact]
    public void AwaitsComeBackToTheMainThread()
    {
        var main = Environment.CurrentManagedThreadId;
        var done = Work();
        // The loop must keep stepping, because the awaits continue on this thread during a frame.
        // Blocking on the task here would leave it waiting until the end of time. The timeout
        // keeps a lost continuation from hanging the run.
        for (var waited = Stopwatch.StartNew(); !done.IsCompleted && waited.Elapsed < BusyMachine.Timeout;)
        {
            Step();
            Thread.Sleep(1);
        }
        // Also false when an assertion inside Work has failed, since its exception ends up in the
        // task.
        Assert.True(done.IsCompletedSuccessfully);

        async Task Work()
        {
            await Task.Run(() => Assert.NotEqual(main, Environment.CurrentManagedThreadId));
            Assert.Equal(main, Environment.CurrentManagedThreadId);
            await Wait.ForSeconds(0.1);
            Assert.Equal(main, Environment.CurrentManagedThreadId);
        }
    }

    [Fact]
    public void ATaskCompletedOnTheMainThreadContinuesInsideTheCall()
    {
        var source = new TaskCompletionSource();
        Await().Forget();
        // SetResult runs the rest of Await before it returns, hence "continued" comes before
        // "after".
        source.SetResult();
        Calls.Add("after");
        Assert.Equal("continued after", TakeCalls());

        async Task Await()
        {
            await source.Task;
            Calls.Add("continued");
        }
    }

    [Fact]
    public void WhatIsPostedDuringAFrameWaitsForTheNext()
    {
        MainThread.Post(() =>
        {
            Calls.Add("first");
            MainThread.Post(() => Calls.Add("second"));
        });
        Step();
        Assert.Equal("first", TakeCalls());
        Step();
        Assert.Equal("second", TakeCalls());
    }

    [Fact]
    public void RaisingAnEventUsesTheListAsItStood()
    {
        var raised = new GameEvent<int>();
        raised.Add(First);
        raised.Add(value => Calls.Add($"second{value}"));
        raised.Raise(1);
        raised.Raise(2);
        // First removes itself and adds a handler during the first raise. That raise still goes
        // through the old list, so "late1" is missing; the second one uses the new list.
        Assert.Equal("first1 second1 second2 late2", TakeCalls());

        void First(int value)
        {
            Calls.Add($"first{value}");
            raised.Remove(First);
            raised.Add(later => Calls.Add($"late{later}"));
        }
    }

    [Fact]
    public void StoppingARoutineStopsTheStepsThatItWaitsFor()
    {
        var outer = _owner.StartRoutine(Outer());
        Step();
        _owner.StopRoutine(outer);
        Step(2);
        Assert.Equal("0 1", TakeCalls());

        // Count is yielded as a bare enumerator and not started as a routine of its own, so
        // stopping the outer one must end it too.
        IEnumerator Outer()
        {
            yield return Count();
        }

        IEnumerator Count()
        {
            for (var i = 0; ; i++)
            {
                Calls.Add(i.ToString());
                yield return null;
            }
        }
    }

    [Fact]
    public void ARoutineThatBeginsAnewAtTheEndOfAFrameWaitsForTheNextEnd()
    {
        _owner.StartRoutine(Again());
        Step(2);
        Assert.Equal("end end", TakeCalls());

        IEnumerator Again()
        {
            yield return Wait.ForEndOfFrame();
            Calls.Add("end");
            // Were the new wait served in the same frame, this limit would end the chain at ten
            // words, and the test would fail instead of running on.
            if (Calls.Count < 10)
                _owner.StartRoutine(Again());
        }
    }
}
