using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Put into the first scene, it makes the game use the development back end.</summary>
public class ProgressSimulatorOnline : Component
{
    protected override void OnWake() => GameConfig.ONLINE_SERVICE_NAME = GameConfig.TEST_SERVICE_NAME;
}
