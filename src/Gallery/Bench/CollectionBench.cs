using System.Diagnostics;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>The team page with 500 monsters, all of them set up in the selected team: our own work up to the filled vertex buffers.</summary>
public sealed class CollectionBench : IBench
{
    private const int Monsters = 500;
    private const double FrameTime = 1 / 60.0;

    /// <summary>Pixels a frame: a hard throw.</summary>
    private const float ScrollSpeed = 100;

    private readonly DrawList _list = new();

    public string Name => "collection";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        var logType = Log.MinimumType;
        Window.Open("Bench");
        GameInitialization.OnBeforeSceneLoad();
        Shots.Open();
        Log.MinimumType = LogType.Error;
        Scenes.Register(Name, () => [SampleMenu.Build(change: GrowCollection)]);
        Scenes.Load(Name);
        RunFrames(120);
        var figures = MeasurePage();
        Scenes.Register(Name, () => []);
        Scenes.Load(Name);
        Frame.StepUndrawn(0);
        Window.Close();
        Log.MinimumType = logType;
        Clock.Provider = TimeProvider.System;
        return figures;
    }

    private static void GrowCollection(UserData player)
    {
        SamplePlayer.GrowPool(player, Monsters);
        player.MonsterPool.ForEach(UserData.AssignDefaults);
        player.Teams[0].monsterEntries = player.MonsterPool.ConvertAll(monster => new MonsterTeamEntry(monster));
    }

    private Figure[] MeasurePage()
    {
        var tabs = SampleMenu.Find<UIClientOffline>().m_mainMenuTabs;
        var pool = SampleMenu.Find<UIMonsterPoolPanel>();
        var view = pool.Object.Get<ScrollView>()!;
        var step = ScrollSpeed / view.Content!.Size.X;
        var opening = MeasureHitch(() => tabs.ChangeToTab(UIClientOffline.TeamTab));
        var scrolling = RunFrames(600, () => view.NormalizedPosition += new Vector2(step, 0));
        var resting = RunFrames(120);
        return
        [
            new("500 monsters: opening", opening, "ms", 30),
            new("500 monsters: scrolling, 95th percentile", scrolling.Select(frame => frame.Milliseconds).Order().ElementAt(570), "ms", 2),
            new("500 monsters: scrolling, worst frame", scrolling.Max(frame => frame.Milliseconds), "ms", 30),
            new("500 monsters: at rest, allocated", resting.Select(frame => frame.Bytes).Order().ElementAt(60), "bytes", 0),
            new("500 monsters: another order", MeasureHitch(pool.OnOrderByButtonClicked), "ms", 30),
            new("500 monsters: data changed", MeasureHitch(MainMenuManager.Instance.OnUpdatePlayerData), "ms", 30),
            new("500 monsters: leaving", MeasureHitch(() => tabs.ChangeToTab(UIClientOffline.HomeTab)), "ms", 30),
        ];
    }

    /// <summary>The longest frame of the second that begins with an action.</summary>
    private double MeasureHitch(Action action) => RunFrames(1, action).Concat(RunFrames(60)).Max(frame => frame.Milliseconds);

    private List<(double Milliseconds, long Bytes)> RunFrames(int count, Action? eachFrame = null)
    {
        var frames = new List<(double, long)>(count);
        for (var frame = 0; frame < count; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            var before = GC.GetAllocatedBytesForCurrentThread();
            eachFrame?.Invoke();
            Frame.StepUndrawn(FrameTime);
            _list.Begin(View.Canvas);
            Canvases.Draw(_list);
            frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before));
        }
        return frames;
    }
}
