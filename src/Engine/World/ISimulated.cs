namespace MonsterFive.Engine;

/// <summary>A particle system or trail, simulated after everything else has moved in the frame.</summary>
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
