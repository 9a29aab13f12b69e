using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Runs an action once, when everything on its page is awake.</summary>
internal sealed class RunAtStart(Action action) : Component
{
    protected override void OnStart() => action();
}
