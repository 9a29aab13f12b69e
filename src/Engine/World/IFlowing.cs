namespace MonsterFive.Engine;

/// <summary>An effect that goes on by itself, after everything else has taken its place in the frame.</summary>
internal interface IFlowing
{
    void Flow(float seconds);

    static void Step()
    {
        foreach (var component in TypeRegister.Of(typeof(IFlowing)))
        {
            if (component.IsRunning)
                Guarded.Run(static effect => effect.Flow(Clock.FrameTime), (IFlowing)component, component);
        }
    }
}
