namespace MonsterFive.Engine;

/// <summary>The frame loop: one thread, always in the order written in <see cref="Run(double, bool)"/>.</summary>
public static class Frame
{
    private static double _lastTime = double.NaN;

    /// <summary>Runs a frame by the clock.</summary>
    public static void Run()
    {
        var now = Clock.RealTime;
        var passed = double.IsNaN(_lastTime) ? 0 : now - _lastTime;
        _lastTime = now;
        Run(Math.Min(passed, Clock.MaxFrameTime), draws: true);
    }

    /// <summary>Runs a whole frame of exactly this length, and advances a stepped clock by it.</summary>
    public static void Step(double seconds) => Step(seconds, draws: true);

    /// <summary>Like <see cref="Step(double)"/>, but leaves the window as it is: for frames that nobody will look at.</summary>
    public static void StepUndrawn(double seconds) => Step(seconds, draws: false);

    private static void Step(double seconds, bool draws)
    {
        (Clock.Provider as SteppedTime)?.Advance(seconds);
        Run(seconds, draws);
    }

    private static void Run(double seconds, bool draws)
    {
        MainThread.Claim();
        Clock.Advance(seconds);
        MainThread.Cut();

        Guarded.Run(NetClient.Poll);
        MainThread.Drain();
        Wait.Continue(atEndOfFrame: false);

        Guarded.Run(Scenes.ChangeIfDue);
        HookTable.RunStarts();

        Guarded.Run(UserInput.Step);
        for (var steps = Clock.TakeFixedSteps(); steps > 0; steps--)
            HookTable.Run(Hook.FixedStep);
        HookTable.Run(Hook.Step);
        DelayedDestruction.Step();
        Routines.Step(atEndOfFrame: false);
        Tweens.Step();
        HookTable.Run(Hook.Animate);

        HookTable.RunStarts();
        HookTable.Run(Hook.LateStep);
        Guarded.Run(CameraRig.Step);
        HookTable.Run(Hook.Camera);
        ISimulated.Step();
        Layout.Step();
        Guarded.Run(AnimatedValue.Settle);
        if (draws)
            Guarded.Run(Drawing.Step);

        Routines.Step(atEndOfFrame: true);
        Wait.Continue(atEndOfFrame: true);
        Guarded.Run(NetClient.Flush);
        HookTable.Compact();
        TypeRegistry.Compact();
    }
}
