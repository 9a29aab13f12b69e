/*
 * Checks how one scene replaces another, which events and hooks that brings and in what order, and
 * how look-ups find objects. A load is only requested by Load or LoadInBackground; the work is
 * done by the frames that Step runs. The constructor registers a scene that works and one whose
 * factory throws. Probes and listeners write to Calls, and errors caught on the way appear in
 * Logged.
 */
namespace MonsterFive.Engine.Tests;

public class SceneLoadTests : SceneTest
{
    public SceneLoadTests()
    {
        // The constructor runs for each test, so registering a name again replaces its factory,
        // and the probe writes to the current test's Calls.
        Scenes.Register("Next", () => [new SceneObject("next") { Components = [new Probe("next", Calls)] }]);
        Scenes.Register("Broken", () => throw new InvalidOperationException("no such thing"));
    }

    [Fact]
    public void AHeldLoadWaitsAndReplacesEverythingButKeptObjects()
    {
        var old = Scenes.Add(new SceneObject("old"));
        var kept = Scenes.Add(new SceneObject("kept"));
        Scenes.Keep(kept);
        Scenes.Loaded.Add(NoteLoaded);
        var load = Scenes.LoadInBackground("Next");
        load.OnCompleted(_ => Calls.Add("completed"));

        Step(3);
        // A held load stops at 0.9 however many frames pass, and the old scene lives on until
        // activation is allowed.
        Assert.Equal(0.9f, load.Progress);
        Assert.False(old.IsDestroyed);

        load.AllowActivation = true;
        Step();
        // The list of listeners is static. Removing this one before the asserts keeps a failure
        // from leaving it behind for other tests.
        Scenes.Loaded.Remove(NoteLoaded);
        // The new objects are awake and enabled before listeners hear of the scene, and their
        // first start and step follow in the same frame.
        Assert.Equal("next.wake next.enable loaded completed next.start next.step next.late", TakeCalls());
        Assert.True(old.IsDestroyed);
        Assert.False(kept.IsDestroyed);
        // A callback added after the end runs immediately, not in the next frame.
        load.OnCompleted(_ => Calls.Add("at once"));
        Assert.Equal("at once", TakeCalls());
        // Replacing the scene did not remove it, so the test does so itself.
        kept.Destroy();

        void NoteLoaded(string name) => Calls.Add("loaded");
    }

    [Fact]
    public void ANewLoadCancelsAHeldOne()
    {
        var held = Scenes.LoadInBackground("Next");
        held.OnCompleted(_ => Calls.Add("held"));
        Step(2);
        Scenes.Load("Empty").OnCompleted(_ => Calls.Add("empty"));
        // Allowing the replaced load now has no effect, and its callback isn't called.
        held.AllowActivation = true;
        Step(2);
        Assert.Equal("empty", TakeCalls());
    }

    /// <summary>
    /// One factory throws and the other name isn't registered; both still complete, with the error
    /// on the load.
    /// </summary>
    [Theory]
    [InlineData("Broken")]
    [InlineData("Missing")]
    public void AFailedLoadReportsItsErrorAndLeavesTheSceneAlone(string name)
    {
        var old = Scenes.Add(new SceneObject());
        SceneLoad? ended = null;
        Scenes.Load(name).OnCompleted(load => ended = load);
        Step();
        Assert.NotNull(ended?.Error);
        Assert.False(old.IsDestroyed);
        Assert.Single(Logged);
    }

    [Fact]
    public void LookUpsFindActiveObjectsOldestFirst()
    {
        Scenes.Add(new SceneObject("off") { Active = false, Components = [new Probe("off", [])] });
        var first = Scenes.Add(new SceneObject("Canvas")
        {
            Children = [new SceneObject("HUD") { Tag = "Panel", Components = [new Probe("first", []) { Enabled = false }] }],
        });
        // The older "off" is passed over because its object is inactive. A disabled component on
        // an active object is still found.
        Assert.Same(first.Children[0], Scenes.Find<Probe>()?.Object);
        Scenes.Add(new SceneObject("second") { Components = [new Probe("second", [])] });
        Assert.Equal(["HUD", "second"], Scenes.FindAll<Probe>().Select(probe => probe.Object.Name));
        Assert.Same(first.Children[0], Scenes.FindByName("Canvas/HUD"));
        Assert.Same(first.Children[0], Assert.Single(Scenes.FindWithTag("Panel")));
        // This hides the child as well, since what counts is being active along with all parents.
        first.Active = false;
        Assert.Equal("second", Scenes.Find<Probe>()?.Object.Name);
        Assert.Null(Scenes.FindByName("Canvas/HUD"));
        // Searching from an object, unlike searching the scenes, also finds what is inactive.
        Assert.Same(first.Children[0], first.Find("HUD"));
    }

    [Fact]
    public void AllOfASceneIsThereBeforeTheFirstOfItWakes()
    {
        Scenes.Register("Two", () =>
        [
            new SceneObject
            {
                Components = [new Probe("first", Calls)
                {
                    // A failed assert in a hook is caught and logged instead of failing the test,
                    // hence the check that Logged is empty.
                    On = hook => Assert.True(hook != "wake" || Scenes.FindByName("second") != null),
                }],
            },
            new SceneObject("second") { Components = [new Probe("second", Calls)] },
        ]);
        Scenes.Load("Two");
        Step();
        Assert.StartsWith("first.wake second.wake first.enable second.enable", TakeCalls());
        Assert.Empty(Logged);
    }

    [Fact]
    public void AnErrorOfAListenerDoesNotKeepTheNewSceneAway()
    {
        // The listener fails while the old scene is going away; the error is logged once and the
        // load carries on.
        Scenes.Unloaded.Add(Fail);
        Scenes.Load("Next");
        Step();
        Scenes.Unloaded.Remove(Fail);
        Assert.NotNull(Scenes.FindByName("next"));
        Assert.Single(Logged);

        static void Fail(string scene) => throw new InvalidOperationException(scene);
    }

    [Fact]
    public void LookUpsOfASteadyFrameAllocateNothing()
    {
        var root = Scenes.Add(new SceneObject("Canvas") { Children = [new SceneObject("HUD") { Components = [new Probe("a", [])] }] });
        // The first round fills whatever is set up once, so only the second is measured.
        LookUp();
        var before = GC.GetAllocatedBytesForCurrentThread();
        LookUp();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void LookUp()
        {
            Scenes.Find<Probe>();
            Scenes.FindByName("Canvas/HUD");
            // There is no "Tabs", so a search without a result is measured too.
            root.Find("HUD/Tabs");
        }
    }
}
