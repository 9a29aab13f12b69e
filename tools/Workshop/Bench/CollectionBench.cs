/*
 * Measures the team page with a pool that is far larger than usual. BuildMenu prepares the player
 * before the menu exists, and MeasureMenu then opens the page, scrolls, rests, reorders, refreshes
 * and leaves. Each step relies on the page state that the one before it left, so their order
 * matters.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The team page with 500 monsters, all of them set up in the selected team.</summary>
public sealed class CollectionBench : MenuBench
{
    private const int Monsters = 500;
    private const int FramesPerSecond = 60;

    /// <summary>Pixels a frame: a hard fling.</summary>
    private const float ScrollSpeed = 100;

    public override string Name => "collection";

    protected override SceneObject BuildMenu() => SampleMenu.Build(change: player =>
    {
        // The pool must be full before defaults are assigned, and the team entries are built from
        // the finished monsters.
        SamplePlayer.GrowPool(player, Monsters);
        player.MonsterPool.ForEach(UserData.AssignDefaults);
        player.Teams[0].monsterEntries = player.MonsterPool.ConvertAll(monster => new MonsterTeamEntry(monster));
    });

    protected override Figure[] MeasureMenu()
    {
        // Two seconds of frames let the menu settle, so that its start does not count as part of
        // opening the page.
        RunFrames(2 * FramesPerSecond);
        var tabs = SampleMenu.Find<UIClientOffline>().m_mainMenuTabs;
        var pool = SampleMenu.Find<UIMonsterPoolPanel>();
        var view = pool.Object.Get<ScrollView>()!;
        // Turns pixels into a share of the content's width: 100 of 20000 pixels make 0.005.
        var step = new Vector2(ScrollSpeed / view.Content!.Size.X, 0);
        var opening = MeasureHitch(() => tabs.ChangeToTab(UIClientOffline.TeamTab));
        var scrolling = RunFrames(10 * FramesPerSecond, () => view.NormalizedPosition += step);
        var resting = RunFrames(2 * FramesPerSecond);
        // The last three actions run while this array is filled, from top to bottom. Leaving stays
        // last, since the others need the open page.
        return
        [
            new("500 monsters: opening", opening, "ms", 30),
            new("500 monsters: scrolling, 95th percentile", scrolling.GetMilliseconds(percentile: 95), "ms", 2),
            new("500 monsters: scrolling, worst frame", scrolling.Longest, "ms", 30),
            new("500 monsters: at rest, allocated", resting.GetBytes(percentile: 95), "bytes", 0),
            new("500 monsters: another order", MeasureHitch(pool.OnOrderByButtonClicked), "ms", 30),
            new("500 monsters: data changed", MeasureHitch(MainMenuManager.Instance.OnUpdatePlayerData), "ms", 30),
            new("500 monsters: leaving", MeasureHitch(() => tabs.ChangeToTab(UIClientOffline.HomeTab)), "ms", 30),
        ];
    }

    /// <summary>The longest frame of the second that begins with an action.</summary>
    private double MeasureHitch(Action action) => Math.Max(RunFrames(1, action).Longest, RunFrames(FramesPerSecond).Longest);
}
