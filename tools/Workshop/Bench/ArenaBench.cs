using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Frames of a real battle with its HUD up to the filled vertex buffers, while new effects and monsters appear on both sides. The
/// times include the server's steps, the bytes do not.
/// </summary>
public sealed class ArenaBench : IBench
{
    /// <summary>Seconds from one change to the next, and behind the search screen before the first.</summary>
    private const int ChangeInterval = 6;
    private const int LoadingTime = 1;

    /// <summary>Seconds until an arena has come in, and all that it shows has been drawn once.</summary>
    private const int SettlingTime = 5;

    /// <summary>Seconds from the fight's end until its result stands still.</summary>
    private const int EndingTime = 4;

    /// <summary>
    /// Only a frame in which something happens may allocate: a hit, a number that changes, an effect's first use. What each server step
    /// allocated would show in every third frame.
    /// </summary>
    private const int MaxAllocatingPercent = 25;

    /// <summary>Enough for all of <see cref="Skills"/>, whatever the balance.</summary>
    private const int AmpleHealth = 500;

    private static readonly (string Own, string Enemy, double Seconds)[] Skills =
        [("DeepBreath", "BrickCoat", 2), ("SlowSimmer", "SlowSimmer", 2), ("KilnRoar", "KilnRoar", 4)];

    public string Name => "arena";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        Window.Open("Bench");
        GameInitialization.OnBeforeSceneLoad();
        Shots.Open();
        SampleClient.SignIn();
        var battle = new StagedBattle
        {
            StartPhase = Battle.States.COUNTDOWN,
            OwnTeam = [new(1, "DeepBreath", "SlowSimmer", "KilnRoar") { Health = AmpleHealth }, new(2), new(3), new(4), new(5)],
            EnemyTeam =
            [
                new(3, "BrickCoat", "SlowSimmer", "KilnRoar") { Level = 7, Health = AmpleHealth },
                new(8), new(9), new(10), new(11),
            ],
        };
        Load(battle);
        Figure[] figures = [.. MeasureChanges(battle), .. MeasureBusiestBattle(), .. MeasureDearestArena()];
        Unload();
        Window.Close();
        Clock.Provider = TimeProvider.System;
        return figures;
    }

    private static Figure[] MeasureChanges(StagedBattle battle)
    {
        var list = new DrawList();
        using var target = new RenderTarget("Bench", 16, 9);
        RunFrames(battle, list, target, LoadingTime);
        var opening = RunFrames(battle, list, target, Battle.TIME_IN_COUNTDOWN);
        var effects = MeasureSkills(battle, list, target);
        var frames = new List<FrameCost>();
        for (var slot = 1; slot < battle.OwnTeam.Length; slot++)
        {
            battle.Own.Change(slot);
            battle.Enemy.Change(slot);
            frames.AddRange(RunFrames(battle, list, target, ChangeInterval));
        }
        Scenes.Find<UIPlayerHUD>()!.SetActiveTab(1);
        var teamTab = RunFrames(battle, list, target, 1);
        battle.SetTimeLeft(0);

        // The server saves the rewards first, which is not the client's work.
        RunFrames(battle, list, target, 1);
        var ending = RunFrames(battle, list, target, EndingTime);
        return
        [
            new("arena frame", GetMedian(frames), "ms", 2),
            CountAllocating("arena", frames),
            new("arena frame with two new monsters", frames.Max(frame => frame.MillisecondsWithDrawing), "ms", 30),
            .. effects,
            new("frame in which the HUD appears", opening.Max(frame => frame.MillisecondsWithDrawing), "ms", 30),
            new("frame in which the bench appears", teamTab.Max(frame => frame.MillisecondsWithDrawing), "ms", 30),
            new("frame in which the result appears", ending.Max(frame => frame.MillisecondsWithDrawing), "ms", 30),
        ];
    }

    /// <summary>Buffs, debuffs and two turbos that hit at once: all for the first time, and more than in most battles.</summary>
    private static Figure[] MeasureSkills(StagedBattle battle, DrawList list, RenderTarget target)
    {
        var frames = new List<FrameCost>();
        foreach (var (own, enemy, seconds) in Skills)
        {
            battle.Own.Use(own);
            battle.Enemy.Use(enemy);
            frames.AddRange(RunFrames(battle, list, target, seconds));
        }
        RunFrames(battle, list, target, ChangeInterval);
        return
        [
            new("effects frame, 95th percentile", GetSlowFrame(frames), "ms", 2),
            CountAllocating("effects", frames),
            new("effects frame with new effects", frames.Max(frame => frame.MillisecondsWithDrawing), "ms", 30),
        ];
    }

    /// <summary>The seconds in which two orbs circle on each side while a herd runs and a beam shines.</summary>
    private Figure[] MeasureBusiestBattle()
    {
        var battle = BusiestBattle.Create();
        Load(battle);
        var list = new DrawList();
        using var target = new RenderTarget("Bench", 16, 9);
        RunFrames(battle, list, target, BusiestBattle.PeakStart);
        var frames = RunFrames(battle, list, target, BusiestBattle.PeakEnd - BusiestBattle.PeakStart);
        return
        [
            new("busiest frame, 95th percentile", GetSlowFrame(frames), "ms", 2),
            CountAllocating("busiest", frames),
        ];
    }

    /// <summary>Two monsters that do nothing, so that what costs most is the place and who watches.</summary>
    private Figure[] MeasureDearestArena()
    {
        var list = new DrawList();
        using var target = new RenderTarget("Bench", 16, 9);
        var arenas = ArenaTheme.All.Select((_, i) => MeasureArena(i + 1)).ToList();
        return
        [
            new("frame in the dearest arena", arenas.Max(GetMedian), "ms", 2),
            new("frames that allocate while nothing happens", arenas.Max(GetAllocatingPercent), "%", 2),
        ];

        List<FrameCost> MeasureArena(int number)
        {
            var battle = new StagedBattle { ArenaNumber = number };
            Load(battle);
            RunFrames(battle, list, target, SettlingTime);
            return RunFrames(battle, list, target, 3);
        }
    }

    private void Load(StagedBattle battle)
    {
        Unload();
        Scenes.Register(Name, () => [battle.Build()]);
        Scenes.Load(Name);
    }

    private void Unload()
    {
        Scenes.Register(Name, () => []);
        Scenes.Load(Name);
        Frame.StepUndrawn(0);
    }

    /// <summary>In milliseconds.</summary>
    private static double GetMedian(List<FrameCost> frames) =>
        frames.Select(frame => frame.Milliseconds).Order().ElementAt(frames.Count / 2);

    /// <summary>The 95th percentile, in milliseconds.</summary>
    private static double GetSlowFrame(List<FrameCost> frames) =>
        frames.Select(frame => frame.Milliseconds).Order().ElementAt(frames.Count * 95 / 100);

    private static Figure CountAllocating(string scene, List<FrameCost> frames) =>
        new($"{scene} frames that allocate", GetAllocatingPercent(frames), "%", MaxAllocatingPercent);

    private static double GetAllocatingPercent(List<FrameCost> frames) => 100.0 * frames.Count(frame => frame.Bytes > 0) / frames.Count;

    private static List<FrameCost> RunFrames(StagedBattle battle, DrawList list, RenderTarget target, double seconds)
    {
        var frames = new List<FrameCost>();
        for (var time = 0.0; time < seconds; time += FramePace.FrameTime)
        {
            var start = Stopwatch.GetTimestamp();
            var before = GetClientBytes();
            Frame.StepUndrawn(FramePace.FrameTime);
            list.Begin(View.Canvas);
            World.Draw(list, Camera.Main!);
            Canvases.Draw(list);
            var ownTime = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            var allocated = GetClientBytes() - before;
            // Pictures are decoded and sent to the graphics card when first drawn. So few pixels cost nothing to fill.
            target.Draw(list);
            frames.Add(new(ownTime, Stopwatch.GetElapsedTime(start).TotalMilliseconds, allocated));
            FramePace.WaitForEnd(start);
        }
        return frames;

        long GetClientBytes() => GC.GetAllocatedBytesForCurrentThread() - battle.RoomAllocatedBytes;
    }

    private readonly record struct FrameCost(double Milliseconds, double MillisecondsWithDrawing, long Bytes);
}
