/*
 * Checks how assets are found, loaded, shared and released, against a small folder written for
 * each test. Loads end in a frame, which Step plays, so the tests look at the state before and
 * after it. Callbacks and awaiting code add words to Calls, and TakeCalls joins and empties them,
 * which makes the order of events comparable as one string.
 */
namespace MonsterFive.Engine.Tests;

public sealed class AssetsTests : SceneTest
{
    private readonly TemporaryFolder _folder = new();

    public AssetsTests()
    {
        // Written out of order, so that the folder test cannot pass by the order of creation.
        Write("Art/icons/002.txt", "two");
        Write("Art/icons/010.txt", "ten");
        Write("Art/icons/001.txt", "one");
        Write("Art/icons/deep/003.txt", "three");
        Write("Visuals/base.json", """{"Size": 3}""");
        Write("Visuals/broken.json", """{"Size": """);
        Write("labels.json", """{"visuals": ["Visuals"], "icons": ["Art/icons"], "nothing": []}""");
        // Lands beside the Assets folder, not in it: a real file that "../secret.txt" would reach
        // if names were used as paths.
        Write("../secret.txt", "secret");
        Assets.Open(_folder.File("Assets"));
    }

    public override void Dispose()
    {
        // The open folder is static state, so the program's own assets come back before the
        // temporary ones are deleted.
        Assets.Open(Path.Combine(Files.ProgramFolder, "Assets"));
        _folder.Dispose();
        base.Dispose();
    }

    private sealed class Visual : DataAsset
    {
        public int Size;
    }

    /// <summary>
    /// Backslashes and an extension are accepted, but case counts. A path with ".." fails even
    /// where it would lead back to an existing asset.
    /// </summary>
    [Theory]
    [InlineData("Art/icons/001", "one")]
    [InlineData("Art\\icons\\001.png", "one")]
    [InlineData("art/icons/001", null)]
    [InlineData("../secret.txt", null)]
    [InlineData("Art/../../secret", null)]
    [InlineData("Art/icons/../icons/001", null)]
    [InlineData("/etc/hostname", null)]
    [InlineData("", null)]
    public void NamesAreLookedUpAndNeverBecomePaths(string address, string? text)
    {
        Assert.Equal(text, Assets.Get<string>(address));
        // The second lookup gives the same answer, yet a missing name is logged only once.
        Assert.Equal(text, Assets.Get<string>(address));
        Assert.Equal(text == null ? 1 : 0, Logged.Count);
    }

    [Fact]
    public void FolderComesInOrdinalOrderWithoutItsSubfolders() =>
        Assert.Equal(["one", "two", "ten"], Assets.GetAll<string>("Art/icons/"));

    [Fact]
    public void DamagedDataGivesNoneAndNamesItself()
    {
        Assert.Null(Assets.Get<Visual>("Visuals/broken"));
        Assert.Null(Assets.Get<Visual>("Visuals/broken"));
        Assert.Contains("Visuals/broken", Assert.Single(Logged));

        var load = Assets.Load<Visual>("Visuals/broken");
        Step();
        // A known key with damaged data keeps a valid handle that fails, unlike an unknown key,
        // whose handle is invalid.
        Assert.Equal((true, AssetStatus.Failed), (load.IsValid, load.Status));
        Assert.Contains("Visuals/broken", load.Error!.Message);
    }

    [Fact]
    public void LoadEndsOnceInALaterFrameEvenIfAllIsInMemory()
    {
        // Brings the asset into memory first, so the load below has nothing left to read and still
        // must wait for Step.
        Assert.Equal(3, Assets.Get<Visual>("Visuals/base")!.Size);
        var load = Assets.Load<Visual>("Visuals/base");
        load.OnCompleted(_ => Calls.Add("first"));
        load.OnCompleted(handle => Calls.Add(handle.Result!.Name));
        Note(load, "awaited");
        Assert.Equal("", TakeCalls());
        Step();
        Assert.Equal("first base awaited", TakeCalls());

        // Once a load has ended, awaiting it goes on immediately, while a handler added late still
        // waits for the next frame.
        Note(load, "at once");
        load.OnCompleted(_ => Calls.Add("late"));
        Assert.Equal("at once", string.Join(" ", Calls));
        Step();
        Assert.Equal("at once late", TakeCalls());
    }

    [Fact]
    public void UnknownKeyIsAnErrorAtOnceWithoutAnEvent()
    {
        var load = Assets.Load<Visual>("Visuals/none");
        load.OnCompleted(_ => Calls.Add("event"));
        Note(load, "awaited");
        Step(2);
        Assert.Equal((false, AssetStatus.Failed), (load.IsValid, load.Status));
        Assert.Contains("Visuals/none", load.Error!.Message);
        // Only the awaiting code went on; the handler was never called.
        Assert.Equal("awaited", TakeCalls());
        Assert.Null(load.Result);
        load.Release();
    }

    [Fact]
    public void LabelsGiveWhatFitsTheType()
    {
        Assets.Register("FX/Hit", () => new Visual { Size = 9 }, "effects");
        Assert.Equal(["one", "two", "ten"], Finish(Assets.LoadAll<string>("icons"))!);
        Assert.Equal(["Hit"], Finish(Assets.LoadAll<DataAsset>("effects"))!.Select(each => each.Name));
        Assert.Empty(Finish(Assets.LoadAll<Visual>("nothing"))!);
        // A label that lists nothing gives an empty, valid result; an unknown label gives an
        // invalid handle.
        Assert.False(Assets.LoadAll<Visual>("unheard of").IsValid);
    }

    [Fact]
    public void LastOfAllTakersUnloads()
    {
        var made = 0;
        Assets.Register("Data/counted", () => new Visual { Size = ++made });
        var reference = new AssetReference("Data/counted");
        var first = reference.Load<Visual>();
        // The reference hands out one handle, but each Load counts as a taker, so it takes two
        // releases to end it.
        Assert.Same(first, reference.Load<Visual>());
        var other = Assets.Load<Visual>("Data/counted");
        Step();
        Assert.Same(first.Result, other.Result);

        first.Release();
        Assert.True(first.IsValid);
        first.Release();
        // One release too many must not use up the share of the other handle: the asset survives
        // UnloadUnused with Size 1.
        first.Release();
        Assert.Equal((false, null), (first.IsValid, first.Result));
        Assets.UnloadUnused();
        Assert.Equal(1, Assets.Get<Visual>("Data/counted")!.Size);

        other.Release();
        // With the last taker gone the asset was unloaded, so loading makes a second one, and made
        // goes from 1 to 2.
        Assert.Equal(2, Finish(reference.Load<Visual>())!.Size);
    }

    [Fact]
    public void LoadReleasedWhileItRunsStillEnds()
    {
        var load = Assets.Load<Visual>("Visuals/base");
        // The handler still sees the result, although the release came first; the handle loses it
        // only afterwards.
        load.OnCompleted(handle => Calls.Add($"{handle.Status} {handle.Result!.Size}"));
        load.Release();
        Step();
        Assert.Equal("Succeeded 3", TakeCalls());
        Assert.Null(load.Result);
    }

    [Fact]
    public void InstancesOutliveTheirTemplateAndEndWithTheirOwnHandle()
    {
        Assets.RegisterTemplate("Prefabs/Toast.prefab", () => new SceneObject("Toast"));
        var parent = Scenes.Add(new SceneObject("Parent"));
        var template = Assets.Load<Template>("Prefabs/Toast");
        var instance = Assets.Instantiate("Prefabs/Toast", parent);
        Assert.Empty(parent.Children);
        Step();
        // The instance must not depend on the template's handle, which is let go first.
        template.Release();
        Assert.Same(instance.Result, Assert.Single(parent.Children));

        instance.Release();
        // Releasing again is harmless; the first release already took the instance off its parent.
        instance.Release();
        Assert.Empty(parent.Children);
    }

    private static T? Finish<T>(AssetHandle<T> load) where T : class
    {
        Step();
        Assert.True(load.Task.IsCompleted);
        return load.Result;
    }

    /// <summary>
    /// Returns to the test at an await that has to wait, so the test can go on to Step while this
    /// is pending.
    /// </summary>
    private async void Note<T>(AssetHandle<T> load, string call) where T : class
    {
        MainThread.Claim();
        await load;
        Calls.Add(call);
    }

    private void Write(string path, string text) => Files.WriteText(_folder.File("Assets/" + path), text);
}
