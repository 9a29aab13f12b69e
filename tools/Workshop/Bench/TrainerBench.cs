/*
 * Measures a frame of each trainer in the wardrobe and reports the highest costs. Measure
 * registers the assets, then MeasureTrainer builds one trainer at a time, warms it up, times it
 * and destroys it before the next. RunFrame is the work for both phases: a step of fixed length,
 * then drawing the world.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Animating and skinning the most complex of the four trainers, up to the filled vertex buffers.</summary>
public sealed class TrainerBench : IBench
{
    private const int WarmUpFrames = 1500;
    private const int MeasuredFrames = 400;

    public string Name => "trainer";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        TrainerAssets.Register();
        // ToList runs the measurements once. Left lazy, each Max below would measure all trainers
        // again.
        var costs = Enumerable.Range(0, TrainerAssets.Wardrobe.trainers.Count).Select(MeasureTrainer).ToList();
        return
        [
            new("trainer frame", costs.Max(cost => cost.Median), "ms", 0.3),
            new("trainer frame: allocated", costs.Max(cost => cost.BytesPerRun), "bytes", 0),
        ];
    }

    private static Timing MeasureTrainer(int number)
    {
        MainThread.Claim();
        var world = Scenes.Add(TrainerPages.BuildTrainer(out var preview, number, 440, 680));
        var camera = world.GetInChildren<Camera>()!;
        var list = new DrawList();
        for (var i = 0; i < WarmUpFrames; i++)
            RunFrame(list, camera);
        // Checked after the warm-up, since a trainer without equipment would give figures that are
        // too low.
        if (preview.TrainerView!.EquippedIds.Count == 0)
            throw new InvalidOperationException("The trainer was not dressed.");
        var timing = new Timing();
        for (var i = 0; i < MeasuredFrames; i++)
        {
            timing.Start();
            RunFrame(list, camera);
            timing.Stop();
        }
        world.Destroy();
        return timing;
    }

    private static void RunFrame(DrawList list, Camera camera)
    {
        Frame.StepUndrawn(FramePace.FrameTime);
        list.Begin(View.Canvas);
        World.Draw(list, camera);
    }
}
