using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Runs an action at the start and then at an interval, so that its motion can be seen.</summary>
internal sealed class Repeater(float pause, Action action) : Component
{
    protected override void OnStart()
    {
        action();
        Object.Tween(pause, _ => { }).Repeat(-1, action);
    }
}
