using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class SceneSingletonTests : GameTest
{
    [Fact]
    public void FirstUseMakesItAndItOutlivesScenes()
    {
        var made = Made.Instance;
        Scenes.Load("Empty");
        Step();

        Assert.Same(made, Made.Instance);
        Assert.Equal((nameof(Made), 1), (made.Object.Name, made.Initialized));

        made.Object.Destroy();

        Assert.NotSame(made, Made.Instance);
        Assert.True(Made.IsDestroyed);
        Made.Instance.Object.Destroy();
    }

    [Fact]
    public void DuplicateTakesItselfAway()
    {
        var first = Scenes.Add(new SceneObject("First") { Components = [new Found()] });
        Assert.Same(first.Get<Found>(), Found.Instance);

        var alone = Scenes.Add(new SceneObject("Alone") { Components = [new Found()] });
        var besides = Scenes.Add(new SceneObject("Besides") { Components = [new Found(), new EnsureSingleInstance()] });
        var whole = Scenes.Add(new SceneObject("Whole") { Components = [new Found { destroyObject = true }, new EnsureSingleInstance()] });

        Assert.Equal((true, false, true), (alone.IsDestroyed, besides.IsDestroyed, whole.IsDestroyed));
        Assert.Null(besides.Get<Found>());
        Assert.Equal((1, false), (Found.Woken, Found.IsDestroyed));
        first.Destroy();
    }

    [Fact]
    public void NewestObjectOfItsNameAndTagStays()
    {
        SceneObject Make(string name) => Scenes.Add(new SceneObject(name) { Tag = "Music", Components = [new EnsureSingleInstance()] });

        var older = Make("Player");
        var other = Make("Other");
        var newer = Make("Player");

        Assert.Equal((true, false, false), (older.IsDestroyed, other.IsDestroyed, newer.IsDestroyed));
    }

    private sealed class Made : SceneSingleton<Made>
    {
        public int Initialized { get; private set; }

        protected override void InitializeSigleton() => Initialized++;
    }

    private sealed class Found : SceneSingleton<Found>
    {
        public static int Woken { get; private set; }

        protected override void OnWakeSingleton() => Woken++;
    }
}
