using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Base of the benches of the menu's pages. They measure our own work up to the filled vertex buffers, without a window.</summary>
public abstract class MenuBench : IBench
{
    private readonly DrawList _list = new();

    public abstract string Name { get; }

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        var logType = Log.MinimumType;
        GameInitialization.OnBeforeSceneLoad();
        Shots.Open();
        // The game manager sets the log's level as it is made.
        _ = GameManager.Instance;
        Frame.StepUndrawn(0);
        Log.MinimumType = LogType.Error;
        Scenes.Register(Name, () => [BuildMenu()]);
        Scenes.Load(Name);
        var figures = MeasureMenu();
        Scenes.Register(Name, () => []);
        Scenes.Load(Name);
        Frame.StepUndrawn(0);
        Log.MinimumType = logType;
        Clock.Provider = TimeProvider.System;
        return figures;
    }

    protected abstract SceneObject BuildMenu();

    protected abstract Figure[] MeasureMenu();

    protected Timing RunFrames(int count, Action? eachFrame = null)
    {
        var timing = new Timing();
        for (var frame = 0; frame < count; frame++)
        {
            timing.Start();
            eachFrame?.Invoke();
            Frame.StepUndrawn(FramePace.FrameTime);
            _list.Begin(View.Canvas);
            Canvases.Draw(_list);
            timing.Stop();
        }
        return timing;
    }
}
