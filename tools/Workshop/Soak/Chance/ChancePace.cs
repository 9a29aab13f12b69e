using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Runs the random player's frames: at the servers' speed in a search or a battle, and elsewhere as fast as they go.</summary>
/// <param name="speed">That of the servers.</param>
internal sealed class ChancePace(ScratchServers servers, Random random, double speed)
{
    /// <summary>Seconds. Short frames let a gesture fall into a motion, long ones get on.</summary>
    private static readonly double[] FrameTimes = [1 / 60.0, 0.05, 0.05, Clock.MaxFrameTime];

    private readonly FastForward _withServers = new(speed);
    private double _frameTime;

    public void ChooseFrameTime() => _frameTime = random.Pick(FrameTimes);

    public void RunFrame()
    {
        if (NetClient.Connection != null || Whereabouts.IsLoadingOrSearching)
        {
            _withServers.Step();
            return;
        }
        // At full speed, every response would take many seconds of game time.
        if (Http.IsBusy || servers.IsFrozen)
            Thread.Sleep(1);
        Frame.StepUndrawn(_frameTime);
    }
}
