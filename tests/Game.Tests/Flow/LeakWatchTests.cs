/*
 * Proves that LeakWatch notices leaks by planting twelve of one kind between two checks; the first
 * check sees the game without them, and the second has to report one error.
 */
using MonsterFive.Engine;
using MonsterFive.Workshop;

namespace MonsterFive.Game.Tests;

public sealed class LeakWatchTests : ClientTest
{
    /// <summary>
    /// Keeps the planted objects reachable; otherwise the garbage collector could free the byte
    /// arrays, 12 × 500,000 bytes, before the second check.
    /// </summary>
    private readonly List<object> _leaked = [];

    [Theory]
    [InlineData("memory")]
    [InlineData("objects")]
    [InlineData("textures")]
    [InlineData("assets")]
    public void APlantedLeakIsFound(string kind)
    {
        var watch = new LeakWatch();
        Launch();
        watch.Check(Driver);

        _leaked.AddRange(Enumerable.Range(1, 12).Select(number => Leak(kind, number)));
        watch.Check(Driver);

        Assert.Contains("Rounds leave something behind", Assert.Single(Errors));
    }

    public override void Dispose()
    {
        // Only the loaded assets are handles that need an explicit release.
        foreach (var handle in _leaked.OfType<AssetHandle>())
            handle.Release();
        base.Dispose();
    }

    private static object Leak(string kind, int number) => kind switch
    {
        "memory" => new byte[500_000],
        "objects" => Scenes.Add(new("Leak") { Active = false }),
        "textures" => new RenderTarget("Leak", 4, 4),
        _ => Assets.Load<Sprite>($"Art/skillIcons_2/{number:000}"),
    };
}
