using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Starts the client, at the launch and after every restart.</summary>
public sealed class BootStrap : Component
{
    protected override void OnStart() => GameManager.Instance.StartAsClient();
}
