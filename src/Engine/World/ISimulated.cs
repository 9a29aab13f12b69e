namespace MonsterFive.Engine;

/// <summary>An effect that goes on by itself, after everything else has taken its place in the frame.</summary>
internal interface ISimulated
{
    void Simulate(float seconds);

    static void Step()
    {
        foreach (var component in TypeRegistry.Of(typeof(ISimulated)))
        {
            if (component.IsRunning)
                Guarded.Run(static effect => effect.Simulate(Clock.FrameTime), (ISimulated)component, component);
        }
    }
}
